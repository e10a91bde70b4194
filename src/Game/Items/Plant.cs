using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A plant that a hero has put into the arena.</summary>
public abstract class Plant : ObjectActor
{
    public HeroInfo? GetHeroOwner() => throw new NotImplementedException();
    public void SetOwner(ObjectActor owner) => throw new NotImplementedException();
}

public abstract class PlantHeal : Plant;
