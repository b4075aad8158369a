namespace game {
class Twin final {};
}  // namespace game
