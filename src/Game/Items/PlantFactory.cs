using Ruckus.Engine;

namespace Ruckus.Game;

public static class PlantFactory
{
    public enum PlantType { none, Range, Heal, Tank, Catapult, Destroyer, Vulcano, CatapultRange, COUNT }
}
