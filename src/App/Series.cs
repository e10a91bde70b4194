using System.Globalization;
using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.App;

/// <summary>Many matches, shared out among processes, and what they have in common.</summary>
static class Series
{
    const int shortest = 6 * 60, longest = 14 * 60, tooLong = 18 * 60, tooIdle = 10, atOnce = 10;

    /// <summary>
    /// Chance for one of many games. Seeds that follow each other have draws in common, which in a series would give one side the better plants
    /// time and again; so each game gets one from somewhere else.
    /// </summary>
    internal static void Deal(int seed) => Chance.Seed((int)BitOperations.Crc32C(0, (uint)seed));

    internal static int Run(Options options)
    {
        var (first, count) = (options.Number("seed", 1), options.Whole("seeds", 100, least: 1));
        var others = Environment.GetCommandLineArgs()[1..].ToList();
        Drop("seed");
        Drop("seeds");
        Drop("cores");
        var matches = new Json[count];
        var cores = Math.Min(options.Whole("cores", Environment.ProcessorCount, least: 1), count);
        Task.WaitAll(Enumerable.Range(0, cores).Select(share => Task.Run(() =>
        {
            string[] seeds = ["--seed", $"{first + share}", "--until", $"{first + count - 1}", "--step", $"{cores}"];
            using var program = OwnProgram.Start([.. others, .. seeds], start => start.RedirectStandardOutput = true);
            for (var index = share; index < count; index += cores)
                matches[index] = Json.Parse(program.StandardOutput.ReadLine()
                    ?? throw new InvalidOperationException($"Match {first + index} has not come to its end."));
        })));
        Tell(matches, first);
        return 0;

        void Drop(string name)
        {
            if (others.FindIndex(word => word.TrimStart('-').Equals(name, StringComparison.OrdinalIgnoreCase)) is >= 0 and var at)
                others.RemoveRange(at, 2);
        }
    }

    static void Tell(Json[] matches, int first)
    {
        var lengths = matches.Select(match => match["seconds"].Int).Order().ToArray();
        Console.WriteLine($"{matches.Length} matches: {Clock(lengths[0])} to {Clock(lengths[^1])}, half of them below {Clock(lengths[lengths.Length / 2])}; "
            + $"the longest is match {first + Array.FindIndex(matches, match => match["seconds"].Int == lengths[^1])}");
        Console.WriteLine($"  {Share(lengths.Count(length => length is >= shortest and <= longest), matches.Length)} took 6 to 14 minutes, "
            + $"{lengths.Count(length => length < shortest)} less, {lengths.Count(length => length > longest)} more, {lengths.Count(length => length > tooLong)} more than 18");
        Console.WriteLine($"  won by team A: {Share(WonBy("TeamA"), matches.Length)}, by nobody: {WonBy("undefined")}");
        foreach (var count in (int[])[1, 3, 6])
            Tell($"tower {count} falls", [.. matches.Where(match => match["fell"].Count >= count).Select(match => match["fell"][count - 1].Int)]);
        TellOfHalls(matches);
        TellOfHalfTime(matches);
        Console.WriteLine($"  first waves meet at {string.Join(", ", Enumerable.Range(0, 3).Select(lane => Clock((int)matches.Average(match => match["met"][lane].Int))))}");

        var players = matches.Index().SelectMany(match => match.Item["players"].Select(player =>
            (Row: player, Hero: player["hero"].Text, Won: player["team"].Text == match.Item["winner"].Text, Seed: first + match.Index))).ToArray();
        Console.WriteLine($"  {players.Average(player => player.Row["kills"].Int) * 10:0} heroes fall, who reach level {players.Average(player => player.Row["level"].Int):0.0}");
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
            $"  {Deeds(0):0.0} camps are cleared, {Deeds(1):0.0} flags raised, {Deeds(2):0.0} buildings bombed, {Deeds(3):0.0} bosses sent, in {Share(matches.Count(match => match["deeds"][3].Int > 0), matches.Length)} of the matches"));
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
            $"  {Goods(0):0.0} plants are set, {Goods(1):0.0} power-ups used, {Goods(2):0.0} cards bought"));
        var idle = players.Where(player => player.Row["idle"].Int > tooIdle).OrderByDescending(player => player.Row["idle"].Int).ToArray();
        Console.WriteLine($"  {Share(idle.Length, players.Length)} of the bots once stood about for more than {tooIdle} s");
        foreach (var (row, hero, _, seed) in idle.Take(5))
            Console.WriteLine($"    {row["idle"].Int} s: {hero} in match {seed}, {row["where"].Text}");

        int WonBy(string team) => matches.Count(match => match["winner"].Text == team);
        double Deeds(int kind) => matches.Average(match => match["deeds"][kind].Int);
        double Goods(int kind) => matches.Average(match => match["goods"][kind].Int);

        Console.WriteLine($"  {"hero",-10} {"played",6} {"won",6} {"kills",6} {"deaths",6}");
        foreach (var hero in players.GroupBy(player => player.Hero).OrderByDescending(hero => hero.Average(player => player.Won ? 1 : 0)))
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
                $"  {hero.Key,-10} {hero.Count(),6} {Share(hero.Count(player => player.Won), hero.Count()),6} "
                + $"{hero.Average(player => player.Row["kills"].Int),6:0.0} {hero.Average(player => player.Row["deaths"].Int),6:0.0}"));
    }

    /// <summary>The middle one, and between which eight of ten lie.</summary>
    static void Tell(string what, List<int> times)
    {
        times.Sort();
        if (times.Count > 0)
            Console.WriteLine($"  {what} at {Clock(times[times.Count / 2])}, eight of ten from {Clock(times[times.Count / 10])} to {Clock(times[times.Count * 9 / 10])}");
    }

    /// <summary>How long the losing town hall held, who stood there, and how near the winners came to losing theirs.</summary>
    static void TellOfHalls(Json[] matches)
    {
        const double lastThird = 1 / 3.0;
        var decided = matches.Where(match => match["winner"].Text != "undefined").Select(match => match["winner"].Text == "TeamA"
            ? (Lost: match["halls"][1], Won: match["halls"][0]) : (Lost: match["halls"][0], Won: match["halls"][1])).ToArray();
        if (decided.Length == 0)
            return;
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
            $"  the losing town hall's last half lasts {Middle("half"):0} s, {Middle("struck"):0} s of them under blows; up to {Middle("most"):0} heroes stand before it"));
        Console.WriteLine($"  it goes within {atOnce} s in {Share(decided.Count(match => match.Lost["half"].Double < atOnce), decided.Length)}");
        Console.WriteLine($"  the winners' own had less than a third left: {Share(decided.Count(match => match.Won["least"].Double < lastThird), decided.Length)}");

        double Middle(string what) => decided.Select(match => match.Lost[what].Double).Order().ElementAt(decided.Length / 2);
    }

    /// <summary>How often a side wins that is behind when half of the match is over, and whether kills count.</summary>
    static void TellOfHalfTime(Json[] matches)
    {
        Tell("towers", match => match["half"][0].Int);
        Tell("levels", match => match["half"][1].Int);
        Tell("towers, else levels, else kills", match => match["half"].FirstOrDefault(lead => lead.Int != 0)?.Int ?? 0);
        var kills = matches.Select(match => (IsWon: match["winner"].Text == "TeamA", Lead: match["players"].Sum(player =>
            player["team"].Text == "TeamA" ? player["kills"].Int : -player["kills"].Int))).Where(match => match.Lead != 0).ToArray();
        Console.WriteLine($"  the side with more kills at the end wins: {Share(kills.Count(match => match.IsWon == match.Lead > 0), kills.Length)} of {kills.Length}");
        var deeds = matches.SelectMany(match => match["proud"]).Select(count => count.Int).ToArray();
        Console.WriteLine($"  of the players {Share(deeds.Count(count => count > 0), deeds.Length)} have a deed to read of, {Share(deeds.Count(count => count == 3), deeds.Length)} three");

        void Tell(string what, Func<Json, int> lead)
        {
            var decided = matches.Where(match => lead(match) != 0).ToArray();
            Console.WriteLine($"  behind at half time in {what}, and wins: "
                + $"{Share(decided.Count(match => match["winner"].Text == "TeamA" != lead(match) > 0), decided.Length)} of {decided.Length}");
        }
    }

    static string Clock(int seconds) => $"{seconds / 60}:{seconds % 60:00}";
    static string Share(int part, int whole) => $"{100f * part / whole:0} %";
}
