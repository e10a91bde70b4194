using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Ends a match's music with a fanfare for one side and a sigh for the other.</summary>
public sealed class MatchMusic : Component
{
    protected override void Enabled()
    {
        base.Enabled();
        GameVars.OnGameOver += Finish;
    }

    protected override void Disabled()
    {
        GameVars.OnGameOver -= Finish;
        base.Disabled();
    }

    void Finish(GameVars.GameTeam winner)
    {
        if (Get<MusicManager>() is { } theme)
        {
            theme.muted = true;
            theme.Mute();
        }
        SoundManager.PlayOneOf(winner == GameVars.gameTeam || GameVars.spectateMode ? "fanfare_victory" : "fanfare_defeat");
    }
}
