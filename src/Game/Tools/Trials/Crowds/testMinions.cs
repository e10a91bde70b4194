/*
 * Fills the middle of a scene with minions or buildings on demand, and counts how many of
 * something are enabled. OnAddMinions and OnAddBuildings both get their places from RandomPoint,
 * which other test components use too. Minions go through NetworkCreate and are numbered by
 * numberOfMinions, while buildings are made directly and only in debug mode.
 */
using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A hundred minions of one kind at once, or a building, wherever there is ground near the middle.</summary>
public sealed class testMinions : Component
{
    const float reach = 10;

    public Template[] minions = [], buildings = [];
    public Element? addButton;
    public int groupOfMinions = 100;

    public int numberOfMinions { get; private set; }

    protected override void Started() => addButton.OrNull()?.SetActive(true);

    public void OnAddMinions()
    {
        if (groupOfMinions < 1)
            return;
        // Picked once, before the loop, so that the whole group is of one kind.
        var template = Chance.Pick(minions);
        // These are tries, not minions: if 30 of 100 find no ground, at most 70 are made.
        for (var tried = 0; tried < groupOfMinions; tried++)
            if (RandomPoint(Vector3.Zero, reach) is { found: true, point: var place })
                Place(template, place);
    }

    void Place(Template template, Vector3 place)
    {
        // The team comes from the template's specimen, as it is needed before the minion exists.
        // Without a HeroInfo it is neutral.
        var team = template.Specimen.Get<HeroInfo>()?.gameTeam ?? GameVars.GameTeam.TeamNeutral;
        if (Utils.NetworkCreate(template, place, AnyHeading(), $"minion {numberOfMinions}", team, 1) is not { } made)
            return;
        if (NetworkUtils.IsDebug)
            made.Get<HeroInfo>()?.setUp($"minion{numberOfMinions}", team, 0, Vector3.Zero, isBot: false, 0, GameVars.LobbyAbility.rangedHealth, rank: 1);
        made.SetActive(true);
        // Raised only after a minion was made, so failed tries leave no gaps in the numbers of the
        // names.
        numberOfMinions++;
    }

    /// <summary>Alone only.</summary>
    public void OnAddBuildings()
    {
        var template = Chance.Pick(buildings);
        if (RandomPoint(Vector3.Zero, reach) is { found: true, point: var place } && NetworkUtils.IsDebug)
            template.Make(place, AnyHeading());
    }

    /// <summary>Ground near a random place around the centre.</summary>
    public static (bool found, Vector3 point) RandomPoint(Vector3 center, float range) =>
        (Walking.Nearest(center + Chance.InSphere() * range, range, out var ground), ground);

    static Quaternion AnyHeading() => Turn.Heading(Chance.Range(0, 360));
}

/// <summary>How many of these there are, and have been at most.</summary>
public sealed class testMinionCount : Component
{
    /// <summary>
    /// Static, so one count is shared by all objects with this component. Disabling one takes it
    /// out until it is enabled again.
    /// </summary>
    public static int count { get; private set; }
    public static int maxCount { get; private set; }

    /// <summary>
    /// The count is raised before the comparison: with both at 4, one more makes both 5. The
    /// maximum doesn't go down again.
    /// </summary>
    protected override void Enabled() => maxCount = Math.Max(maxCount, ++count);
    protected override void Disabled() => count--;
}
