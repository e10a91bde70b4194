using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Writes all that a bot can be busy with into a file.</summary>
public sealed class testDebugStateMachine : testKey2Action
{
    public HeroInfo? heroInfo;

    public override void Execute()
    {
        if (heroInfo.OrNull()?.Object.GetInChildren<BasicHeroBot>()?.Hsm is { } machine)
            Log.Info(StateMachineReport.Write(machine));
    }
}
