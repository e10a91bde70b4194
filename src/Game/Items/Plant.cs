using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A plant that a hero has put into the arena.</summary>
public abstract class Plant : ObjectActor
{
    HeroInfo? planter;

    public HeroInfo? GetHeroOwner() => planter.OrNull();
    public void SetOwner(ObjectActor owner) => planter = owner as HeroInfo;
}

public abstract class PlantHeal : Plant;
