using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>The band plays wherever one is in the town; the tune is for the square. On a page one thinks, and has heard it often.</summary>
sealed class TownMusic : Component
{
    /// <summary>Seconds in which whoever carries the tune comes in, and steps back.</summary>
    const float comes = 2.5f, leaves = 1.2f;

    float tune = 1;

    // ---- set in the scene
    public required AudioSource Band, Tune;
    public required float Volume;

    protected override void Frame()
    {
        base.Frame();
        if (!Band.IsPlaying)
        {
            if (SoundManager.FanfareLeft > comes / 2 || Band.Clip is not { IsReady: true } || Tune.Clip is not { IsReady: true })
                return;
            // Both in the same moment, so that they stay together.
            Band.Play();
            Tune.Play();
        }
        var isWanted = GuiOrganize.instance.OrNull() is not { MainMenu.isDisplayed: false };
        tune = Math.Clamp(tune + Clock.RealDelta / (isWanted ? comes : -leaves), 0, 1);
        (Band.Volume, Tune.Volume, Tune.IsMuted) = (Volume, Volume * tune, Band.IsMuted);
    }
}
