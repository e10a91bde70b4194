namespace Ruckus.Game;

/// <summary>Minions that the hero himself strikes down. Those who are on their way already are marked.</summary>
public sealed class Kill3Grumpers() : GameQuest("kill3Grumpers", Needed)
{
    public const int Needed = 3;

    public override bool HasMeans => GameVars.wMinions;

    protected override void Listen()
    {
        ownerInfo.OnKillActor += Killed;
        foreach (var minion in ArenaMap.Singleton!.GetEnemyMinions(ownerInfo.gameTeam))
            Mark(minion, 2);
    }

    protected override void Forget() => ownerInfo.OnKillActor -= Killed;

    void Killed(GameVars.TypeOfActor victim)
    {
        if (victim != GameVars.TypeOfActor.minion)
            return;
        CurrentCount++;
        Progress();
        if (CurrentCount != RequiredCount)
            return;
        StopListening();
        Complete();
    }
}
