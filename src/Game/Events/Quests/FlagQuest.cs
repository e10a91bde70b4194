using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A flag has to be raised by the own side. It is shown only when one of those who guard it has fallen.</summary>
public abstract class FlagQuest(string id, GameVars.GameTeam side) : GameQuest(id)
{
    const float height = 6.5f;

    List<ObjectActor> protectors = [];
    Flag? flag;
    bool canBeActivated;

    public override bool CanBeActivated => canBeActivated;
    protected override bool BeginsAnew => true;

    public static IEnumerable<HeroInfo> ProtectorsOf(GameVars.GameTeam side) =>
        from creature in ArenaMap.GetNpcManager()?.GetAllCreatures() ?? []
        where creature is Npc_FlagProtector && creature.Side == side
        select creature.Info;

    public override void LateActivation(HeroInfo ownerInfo, int reward)
    {
        ForgetProtectors();
        Prepare(ownerInfo, reward);
        (isDone, isActive) = (false, false);
        protectors = [.. ProtectorsOf(side)];
        foreach (var protector in protectors)
        {
            protector.OnDeath += ProtectorFallen;
            Mark(protector, height);
        }
        if (protectors.Find(protector => protector.dead) is { } fallen && ArenaMap.GetFlag(side) is { IsUnlocked: true } free
            && free.gameTeamConquested != ownerInfo.gameTeam)
            ProtectorFallen(fallen); // somebody was faster than the plan
    }

    public override void Deactivate()
    {
        ForgetProtectors();
        base.Deactivate();
    }

    /// <summary>The flag is listened to from the moment its guard has fallen until the match ends.</summary>
    protected override void Listen() { }
    protected override void Forget() { }

    void ForgetProtectors()
    {
        protectors.ForEach(protector => protector.OnDeath -= ProtectorFallen);
        protectors.Clear();
    }

    void ProtectorFallen(ObjectActor protector)
    {
        ForgetProtectors();
        (canBeActivated, isActive) = (true, true);
        Progress();
        Unmark();
        if (ArenaMap.GetFlag(side) is not { } standing)
            return;
        QuestTargetSystem.Instance.OrNull()?.Init(ID, standing.Transform, height);
        if (flag is null)
            standing.OnConquested += Conquered;
        flag = standing;
    }

    void Conquered(GameVars.GameTeam team)
    {
        if (team != ownerInfo.gameTeam)
            return;
        Unmark();
        CurrentCount++;
        Complete();
        CompletedTimes++;
    }
}
