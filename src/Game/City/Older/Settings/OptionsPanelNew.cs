using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The same options with a slider for each kind of sound. Every change counts.</summary>
public sealed class OptionsPanelNew : OlderOptions
{
    public OptionsPanelNew() : base("older options")
    {
        Children[0].Put(Card(new AudioSetting()));
        antiAliasing.IsUsable = false;
    }

    protected override bool Slides => false;

    [Page("Older options")] static OptionsPanelNew Example() => new();

    public override void updateStates()
    {
        base.updateStates();
        music.Set(!GameVars.muteMusic, sendCallback: false);
        resolution.IsUsable = Display.IsFullScreen;
    }

    public override void musicStatus(bool on) => MusicManager.Mute(GameVars.muteMusic = !on);
}
