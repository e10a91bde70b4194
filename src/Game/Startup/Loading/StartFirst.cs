using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Leads from the scene that it stands in straight to the town.</summary>
public sealed class StartFirst : Component
{
    protected override void Started()
    {
        base.Started();
        SceneSwitcher.Instance?.SwitchScene(GameVars.SCENE_PREGAME);
    }
}
