/*
 * Counts a hero's kills as a level from zero to five and turns it into a bonus on physical damage.
 * PrepareVars fills the steps from the game variables, and KillHappend, the timer and the hero's
 * death all change the level through SetLevel, which replaces the one timer. When that runs out,
 * the level drops by one and the lower step's own duration begins, so a streak ebbs away step by
 * step.
 */
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>One step of a kill streak.</summary>
public sealed record Pepper(float DamageBonus, float ArmorBonus, int Duration)
{
    public override string ToString() => $"[Pepper: _damageBonus={DamageBonus}, _armorBonus={ArmorBonus}, _timeDuration={Duration}]";
}

/// <summary>A hero's kill streak: each kill a level more, each level for a while.</summary>
public sealed class PepperManager : Component, IDisposable
{
    readonly Pepper?[] peppers = new Pepper?[5];
    HeroInfo? heroInfo;
    Routine? timer;
    int level;

    public Action<int>? PepperCountChanged;
    public int Level => level;

    protected override void Started() => PrepareVars();

    public void PrepareVars()
    {
        if (GameVars.actorVars?.GetValueOrDefault("Peppers") is not { } entry)
            return;
        for (var i = 0; i < peppers.Length; i++)
        {
            var values = entry[$"level_{i + 1}"];
            peppers[i] = new(values["physicalDamageBonus"].Float, values["armorBonus"].Float, values["duration"].Int);
        }
    }

    public void SetHeroInfo(HeroInfo hero)
    {
        heroInfo = hero;
        hero.OnDeath += Clear;
    }

    public void Dispose()
    {
        if (heroInfo is not null)
            heroInfo.OnDeath -= Clear;
        heroInfo = null;
        timer?.Stop();
    }

    public void KillHappend()
    {
        // Where PrepareVars found no entry the steps are null, and kills leave the level at zero.
        if (level == peppers.Length || peppers[level] is null)
            return;
        SetLevel(level + 1, tell: !GameVars.TUTORIAL);
    }

    void SetLevel(int newLevel, bool tell = true)
    {
        timer?.Stop();
        level = newLevel;
        // Level n uses peppers[n - 1]; level zero has no step and so needs no timer.
        if (level > 0)
            timer = Run(Expire(peppers[level - 1]!.Duration));
        if (tell)
            PepperCountChanged?.Invoke(level);
    }

    IEnumerator<Wait> Expire(int seconds)
    {
        yield return Wait.Seconds(seconds);
        SetLevel(level - 1);
    }

    void Clear(ObjectActor actor) => SetLevel(0);

    /// <summary>The fifth level keeps the fourth one's bonus.</summary>
    public void CalculateBonus()
    {
        if (level < peppers.Length)
            CurrentPepperCalculation();
    }

    /// <summary>
    /// Sets the bonus of the present level, the fifth included. SetHeroInfo must have been called
    /// before.
    /// </summary>
    public void CurrentPepperCalculation() =>
        heroInfo!.GetPepperDamageIncreasePercent.SetIncreaseDamagePercent(level == 0 ? 0 : peppers[level - 1]!.DamageBonus);
}
