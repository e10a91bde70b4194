namespace Ruckus.Game;

public interface IExperienceSystem
{
    void CalculateOnKill();
}

/// <summary>All who share in a death, and what each of them gets.</summary>
public interface IStrategyXpShare
{
    float CalculateXPShare(ObjectActor owner);
    List<ObjectActor> GetActorsForShare(ObjectActor owner);
}

/// <summary>Shares out what a death is worth, and credits the assists.</summary>
public sealed class ExperienceShareSystem(ObjectActor owner) : IExperienceSystem
{
    public ObjectActor Owner { get; set; } = owner;
    public IStrategyXpShare? Strategy { get; set; } = FactoryXPShareSystem.Generate(owner);

    public void CalculateOnKill()
    {
        if (Strategy is null)
            return;
        foreach (var receiver in Strategy.GetActorsForShare(Owner))
        {
            receiver.updateExpirience((int)Strategy.CalculateXPShare(Owner));
            if (receiver != Owner.LastDeathInfo.KillerActor)
                receiver.setAssistence(Owner.type);
        }
    }
}

/// <summary>The experience for a dead unit goes to others for each kind.</summary>
public static class FactoryXPShareSystem
{
    public static IStrategyXpShare? Generate(ObjectActor owner) => owner.type switch
    {
        GameVars.TypeOfActor.hero => new HeroXpShareStrategy(),
        GameVars.TypeOfActor.minion or GameVars.TypeOfActor.npc_MinionMini or GameVars.TypeOfActor.npc_MinionGrove => new MinionXpShareStrategy(),
        GameVars.TypeOfActor.building => owner.IsTower() ? new TowerXpShareStrategy() : new InhibitorXpShareStrategy(),
        GameVars.TypeOfActor.plant => new PlantsXpShareStrategy(),
        GameVars.TypeOfActor.npc => new NPCXpShareStrategy(),
        GameVars.TypeOfActor.detonator => new DetonatorXpShareStrategy(),
        _ => null,
    };
}
