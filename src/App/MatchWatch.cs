using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.App;

/// <summary>Looks on at a match and notes what its result doesn't tell: who stood about, and when the first waves met.</summary>
sealed class MatchWatch
{
    const float standing = 3, meeting = 6, besieged = 25, pause = 5;

    sealed class Spell
    {
        public Vector3 Place;
        public double Since;
        public float Longest, Health;
        public string Where = "";
    }

    readonly Dictionary<HeroInfo, Spell> spells = [];
    readonly Dictionary<Lane, int> meetings = [];
    readonly List<int> fell = [];

    /// <summary>How far team A was ahead, each few seconds: in towers, levels and kills.</summary>
    readonly List<int[]> leads = [];

    /// <summary>Seconds after which the first waves met on each lane.</summary>
    public int Met(Lane lane) => meetings.GetValueOrDefault(lane);

    /// <summary>The longest time that a hero neither walked, fought, got well nor raised a flag.</summary>
    public (int Seconds, string Where) Idle(int player) =>
        spells.FirstOrDefault(entry => entry.Key.playerID == player).Value is { } spell ? ((int)spell.Longest, spell.Where) : default;

    /// <summary>When each tower fell.</summary>
    public int[] Fell => [.. fell];

    /// <summary>How far team A was ahead when half of the match was over.</summary>
    public int[] HalfTime => leads.Count == 0 ? [0, 0, 0] : leads[leads.Count / 2];

    readonly Dictionary<GameVars.GameTeam, Siege> sieges = [];

    /// <summary>
    /// How a town hall was fought for: its least share of health, when it first lost half, for how long it was struck after that, and the most heroes
    /// who stood there at a blow.
    /// </summary>
    public sealed class Siege
    {
        public float Least = 1;
        public double HalfAt, StruckAt, Struck;
        public int Most;
    }

    public Siege SiegeOf(GameVars.GameTeam team) => sieges.TryGetValue(team, out var siege) ? siege : sieges[team] = new();

    void LookAtHall(GameVars.GameTeam team)
    {
        var (hall, siege) = (ArenaMap.GetMainBase(team)!, SiegeOf(team));
        var share = MathF.Max(0, hall.health / hall.maxHealth);
        if (share >= siege.Least)
            return;
        siege.Least = share;
        if (share <= 0.5f && siege.HalfAt == 0)
            siege.HalfAt = siege.StruckAt = Clock.Now;
        if (Clock.Now - siege.StruckAt < pause)
            siege.Struck += Clock.Now - siege.StruckAt;
        siege.StruckAt = Clock.Now;
        siege.Most = Math.Max(siege.Most, GameVars.heroesList.Count(hero => !hero.dead && !IsInAir(hero)
            && Vector3.Distance(hero.meshTransform.Position, hall.meshTransform.Position) < besieged));
    }

    static bool IsInAir(HeroInfo hero) => hero.hangGlider != null && hero.gliderState != HeroInfo.GliderState.gone;

    public void Look()
    {
        if (Clock.Steps % 10 != 0 || GameVars.GameBlocked)
            return;
        NoteLead();
        LookAtHall(GameVars.GameTeam.TeamA);
        LookAtHall(GameVars.GameTeam.TeamB);
        foreach (var hero in GameVars.heroesList)
            Look(hero);
        if (meetings.Count < 3)
            foreach (var wave in ArenaMap.minionsA)
                if (!meetings.ContainsKey(wave.lane) && ArenaMap.minionsB.Exists(other => other.lane == wave.lane
                    && Vector3.Distance(Head(other), Head(wave)) < meeting))
                    meetings[wave.lane] = (int)GameStateController.Instance!.GetTime();
    }

    void NoteLead()
    {
        var fallen = ArenaMap.Singleton!.Towers.Where(tower => tower.dead).ToArray();
        while (fell.Count < fallen.Length)
            fell.Add((int)GameStateController.Instance!.GetTime());
        var rows = Statistics.Instance.playerStats;
        leads.Add([Lead(fallen, tower => tower.gameTeam == GameVars.GameTeam.TeamB, _ => 1),
            Lead(rows, row => row.gameTeam == GameVars.GameTeam.TeamA, row => row.Level), Lead(rows, row => row.gameTeam == GameVars.GameTeam.TeamA, row => row.Kills)]);

        static int Lead<T>(IEnumerable<T> all, Func<T, bool> isForA, Func<T, int> worth) => all.Sum(one => isForA(one) ? worth(one) : -worth(one));
    }

    static Vector3 Head(MinionWaveProxy wave) => wave.GetMinions().Find(minion => minion != null)?.meshTransform.Position ?? new(1000);

    void Look(HeroInfo hero)
    {
        if (!spells.TryGetValue(hero, out var spell))
            spells[hero] = spell = new();
        var (place, isHealing) = (hero.meshTransform.Position, hero.health > spell.Health + 1);
        spell.Health = hero.health;
        if (hero.dead || IsInAir(hero) || hero.Vkf.InAttack || isHealing
            || ArenaMap.GetFlags().Exists(flag => flag?.HeroesOnFlag.Contains(hero) ?? false)
            || Vector3.Distance(place, spell.Place) > standing)
            (spell.Place, spell.Since) = (place, Clock.Now);
        if (Clock.Now - spell.Since <= spell.Longest)
            return;
        spell.Longest = (float)(Clock.Now - spell.Since);
        spell.Where = $"{hero.Object.GetInChildren<BasicHeroBot>()?.CurrentState} at {place.X:0} {place.Z:0}, {GameStateController.Instance!.GetFormattedTime()}";
    }
}
