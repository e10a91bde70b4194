using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.App;

/// <summary>Looks on at a match and notes what its result doesn't tell: who stood about, and when the first waves met.</summary>
sealed class MatchWatch
{
    const float standing = 3, meeting = 6;

    sealed class Spell
    {
        public Vector3 Place;
        public double Since;
        public float Longest, Health;
        public string Where = "";
    }

    readonly Dictionary<HeroInfo, Spell> spells = [];
    readonly Dictionary<Lane, int> meetings = [];

    /// <summary>Seconds after which the first waves met on each lane.</summary>
    public int Met(Lane lane) => meetings.GetValueOrDefault(lane);

    /// <summary>The longest time that a hero neither walked, fought, got well nor raised a flag.</summary>
    public (int Seconds, string Where) Idle(int player) =>
        spells.FirstOrDefault(entry => entry.Key.playerID == player).Value is { } spell ? ((int)spell.Longest, spell.Where) : default;

    public void Look()
    {
        if (Clock.Steps % 10 != 0 || GameVars.GameBlocked)
            return;
        foreach (var hero in GameVars.heroesList)
            Look(hero);
        if (meetings.Count < 3)
            foreach (var wave in ArenaMap.minionsA)
                if (!meetings.ContainsKey(wave.lane) && ArenaMap.minionsB.Exists(other => other.lane == wave.lane
                    && Vector3.Distance(Head(other), Head(wave)) < meeting))
                    meetings[wave.lane] = (int)GameStateController.Instance!.GetTime();
    }

    static Vector3 Head(MinionWaveProxy wave) => wave.GetMinions().Find(minion => minion != null)?.meshTransform.Position ?? new(1000);

    void Look(HeroInfo hero)
    {
        if (!spells.TryGetValue(hero, out var spell))
            spells[hero] = spell = new();
        var (place, isHealing) = (hero.meshTransform.Position, hero.health > spell.Health + 1);
        spell.Health = hero.health;
        if (hero.dead || hero.gliderState != HeroInfo.GliderState.gone || hero.Vkf.InAttack || isHealing
            || ArenaMap.GetFlags().Exists(flag => flag?.HeroesOnFlag.Contains(hero) ?? false)
            || Vector3.Distance(place, spell.Place) > standing)
            (spell.Place, spell.Since) = (place, Clock.Now);
        if (Clock.Now - spell.Since <= spell.Longest)
            return;
        spell.Longest = (float)(Clock.Now - spell.Since);
        spell.Where = $"{hero.Object.GetInChildren<BasicHeroBot>()?.CurrentState} at {place.X:0} {place.Z:0}, {GameStateController.Instance!.GetFormattedTime()}";
    }
}
