namespace Ruckus.Game;

/// <summary>The kinds of plants.</summary>
public static class PlantFactory
{
    public enum PlantType { none, Range, Heal, Tank, Catapult, Destroyer, Vulcano, CatapultRange, COUNT }
}

/// <summary>Near what a plant may not be set.</summary>
public enum PlantPlaceRestrictionType { RestrictAll, RestrictPlant, RestrictStaticObject, RestrictTeleport, Nothing }
