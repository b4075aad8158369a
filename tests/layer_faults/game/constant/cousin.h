namespace game {
class Cousin final {};
}  // namespace game
