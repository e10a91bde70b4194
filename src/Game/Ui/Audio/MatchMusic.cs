using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// The band follows the match: one plays on a quiet lane, all play in a fight, and they hurry when a town hall has lost a tower of its own.
/// The end is a fanfare for one side and a sigh for the other.
/// </summary>
public sealed class MatchMusic : Component
{
    /// <summary>A blow's share of a whole fight, and the seconds until half of a fight is forgotten.</summary>
    const float blow = 0.2f, half = 4;

    /// <summary>Decibels a second by which players come in, and by which they leave.</summary>
    const float comes = 24, leaves = 7;

    float heat, calm, fight = Mixer.Silence, last = Mixer.Silence;
    bool isOver;

    // ---- set in the scene
    public required AudioSource Calm, Fight, LastMinutes;

    public static MatchMusic? Instance => World.Only<MatchMusic>();

    /// <summary>The player's hero has dealt or taken a blow.</summary>
    public void Stir() => heat = Math.Min(1, heat + blow);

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

    protected override void Frame()
    {
        base.Frame();
        if (isOver)
            return;
        // Both begin in the same moment, and so stay together.
        if (!Calm.IsPlaying && Calm.Clip!.IsReady & Fight.Clip!.IsReady)
        {
            Calm.Play();
            Fight.Play();
        }
        // The announcer tells of the tower first.
        if (!LastMinutes.IsPlaying && IsNearEnd && Mixers.Battle.Level == 0 && LastMinutes.Clip!.IsReady)
        {
            // It begins with a crash, and the others fall silent at once.
            calm = Mixer.Silence;
            fight = Mixer.Silence;
            last = 0;
            LastMinutes.Play();
        }

        heat *= MathF.Pow(0.5f, Clock.RealDelta / half);
        var hurries = LastMinutes.IsPlaying;
        Mixers.Calm.Set("CalmVol", calm = Follow(calm, hurries ? Mixer.Silence : 0));
        Mixers.Fight.Set("FightVol", fight = Follow(fight, hurries || heat < 0.25f ? Mixer.Silence : -8 + 8 * heat));
        Mixers.LastMinutes.Set("LastVol", last = Follow(last, hurries ? 0 : Mixer.Silence));
    }

    static bool IsNearEnd => ArenaMap.Singleton.OrNull()?.Towers.Exists(tower => tower.dead && tower is TowerV2 { Lane: Lane.undefined }) is true;

    /// <summary>Below -36 nobody hears it: from there it is one step to silence.</summary>
    static float Follow(float level, float wanted)
    {
        const float floor = -36;
        var next = wanted > level ? Math.Min(wanted, Math.Max(level, floor) + comes * Clock.RealDelta) : Math.Max(wanted, level - leaves * Clock.RealDelta);
        return next < floor ? Mixer.Silence : next;
    }

    void Finish(GameVars.GameTeam winner) => End(winner == GameVars.gameTeam || GameVars.spectateMode);

    /// <summary>The band falls silent, if there is one, and the tune of the end is played.</summary>
    public static void End(bool isWon)
    {
        if (Instance is { } band)
        {
            band.isOver = true;
            foreach (var source in (AudioSource[])[band.Calm, band.Fight, band.LastMinutes])
                source.Stop();
        }
        SoundManager.PlayFanfare(isWon);
    }
}
