namespace Ruckus.Game;

/// <summary>A player who has played a match by himself needs no last lesson. Until then it waits, and nothing of it is seen.</summary>
public sealed class StartFirstGame : TutorialTask
{
    public override void ActivateTask() => CompleteIfPlayed();
    protected override void Frame() => CompleteIfPlayed();

    void CompleteIfPlayed()
    {
        if (AccountUserLoginData.IfAny is { finishedGames: > 0 })
            MissionComplete();
    }
}
