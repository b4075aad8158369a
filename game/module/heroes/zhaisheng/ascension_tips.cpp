/*
 * Turns the tables that the ascension window registers as tip data into coloured markup, which
 * SimpleTipRenderer then receives as its data.
 */
#include "game/module/heroes/zhaisheng/ascension_tips.h"

#include "game/component/goods.h"
#include "game/constant/color_util.h"
#include "game/net/message/herozhuosheng.h"

namespace game {

void ZhuoShengTipRender::setData(Value data) {
  Text text;
  // Without a group the tip is set to an empty text. An active group has its condition in green,
  // another in grey.
  if (auto* group = data["datas"].as<HeroZhuoShengQualityInfoMsgData>()) {
    bool isActive = data["isActive"].toBool();
    text = ColorUtil::addHtmlColor(ColorUtil::getColorByQualityHtml(group->qualityId), group->activeName) +
           "<br>" + group->activeEffectDesc + "<br>" +
           ColorUtil::addHtmlColor(isActive ? ColorUtil::GREEN_STRING : ColorUtil::GRAY_STRING,
                                   group->activeConditionDesc);
  }
  SimpleTipRenderer::setData(text);
}

void ZhuoShengAttrTip::setData(Value data) {
  Text text = ColorUtil::addHtmlColor(ColorUtil::LABEL_TITLE_STRING, data["activeName"].toText());
  // Items of another type are skipped; with none left the tip is its title alone.
  for (const Value& line : data["propertyInfos"].items())
    if (auto* property = line.as<HeroZhuoShengPropertyInfoMsgData>())
      text += "<br>" + attributeText(property->propertyId, property->propertyValue);
  SimpleTipRenderer::setData(text);
}

}  // namespace game
