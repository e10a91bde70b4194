using System.Reflection;
using System.Text.RegularExpressions;
using Ruckus.Engine;
using Ruckus.Services;
using Ruckus.Tests.Services;
using Options = Ruckus.App.Options;
using OwnProgram = Ruckus.App.OwnProgram;

namespace Ruckus.Tests;

public sealed class LetterTests(LocalServices services) : IClassFixture<LocalServices>
{
    const BindingFlags hidden = BindingFlags.Static | BindingFlags.NonPublic;

    static string Help => (string)typeof(Options).Assembly.GetType("Ruckus.App.Help")!.GetField("text", hidden)!.GetRawConstantValue()!;

    /// <summary>What the operator asks of the accounts, as it stands in the help: "letters", and again with each of its options.</summary>
    static IEnumerable<string> Commands => from Match command in Regex.Matches(Help, @"\./play (\S+(?: \S+)*) .*takes --store.*\n(?: +(--[a-z-]+(?: [^\s,;]+)?).*\n)*")
        from line in command.Groups[2].Captures.Select(option => $"{command.Groups[1].Value.Split(' ')[0]} {option}").Prepend(command.Groups[1].Value)
        select line;

    /// <summary>He has mistyped its name, or its server is away, and would read that there is nobody.</summary>
    [Fact]
    public async Task Whoever_reads_from_a_store_that_there_isnt_is_told_and_makes_none()
    {
        var missing = Path.Join(Path.GetTempPath(), $"{Guid.NewGuid():N}.db");
        foreach (var command in Regex.Matches(Help, @"\./play (\S+( \S+)*) .*takes --store").Select(line => line.Groups[1].Value))
            foreach (var (place, name) in new[] { (missing, Path.GetFileName(missing)), ("Host=127.0.0.1;Port=9", "127.0.0.1:9") })
            {
                using var program = OwnProgram.Start([.. command.Split(' '), "--store", place], start => start.RedirectStandardOutput = start.RedirectStandardError = true);
                var said = await program.StandardError.ReadToEndAsync();
                await program.WaitForExitAsync();
                Assert.True(said.Contains(name) && !File.Exists(missing), File.Exists(missing) ? $"./play {command} --store FILE makes a new store where there is none: WithAccounts looks first"
                    : $"./play {command} --store \"{place}\" can't be read, and he is told \"{said.Trim()}\": WithAccounts takes the store that he names, tells a server from a file, and what is wrong");
            }
    }

    /// <summary>He has heard of somebody or something, and can't know how it is written. What the help tells of each command is tried.</summary>
    [Fact]
    public async Task An_operator_finds_the_same_in_capitals()
    {
        const string mark = "4711";
        List<string> faults = [];
        foreach (var words in Commands.Select(line => line.Split(' ')).Where(words => words.Length > 1 && !words[^1].StartsWith('-') && words[^1].Any(char.IsLetter)))
        {
            var (typed, player) = (words[^1], await services.NewPlayer());
            var written = $"{char.ToUpperInvariant(typed[0])}{typed[1..].ToLowerInvariant()} {mark}";
            await player.Send("POST players/set-player-info", ("nickname", written), ("gender", "MALE"), ("country", "de"));
            await player.Ask("POST players/rating/complain", ("answer", 1), ("star", 3), ("comment", written));
            var (inCapitals, asWritten) = (await Finds(typed.ToUpperInvariant()), await Finds(written.Split(' ')[0]));
            if (!inCapitals && (asWritten || await Finds(typed)))
                faults.Add($"./play {string.Join(' ', words[..^1])} {typed.ToUpperInvariant()} doesn't find \"{written}\": what somebody types to search is compared with StringComparison.OrdinalIgnoreCase, and names by Names.Key");

            async Task<bool> Finds(string word)
            {
                using var program = OwnProgram.Start([.. words[..^1], word, "--store", services.Place], start => start.RedirectStandardOutput = true);
                var said = await program.StandardOutput.ReadToEndAsync();
                await program.WaitForExitAsync();
                return said.Contains(mark);
            }
        }
        Found.Nothing(faults);
    }

    /// <summary>Accounts are kept by the game's own clock, and its zone is the operator's choice: nobody is hours away who is there now.</summary>
    [Fact]
    public async Task An_operator_reads_the_same_of_who_is_there_in_every_time_zone()
    {
        // Both have the same date, by which events go; in the first hours of a day they lie less apart.
        int[] zones = [0, -Math.Min(11, DateTime.UtcNow.Hour)];
        var said = Commands.Distinct().ToDictionary(command => command, _ => new List<string>());
        foreach (var zone in zones)
        {
            await using var town = new InZone(zone);
            await town.InitializeAsync();
            var player = await town.NewPlayer();
            await player.Send("POST players/set-player-info", ("nickname", "Anna"), ("gender", "FEMALE"), ("country", "de"));
            await player.Ask("POST players/rating/complain", ("answer", 1), ("star", 3), ("comment", "More ducks!"));
            Files.Write("services.json", $$$"""{"config": {"time_zone": {{{zone}}}}}""");
            foreach (var (command, answers) in said)
                answers.Add(Regex.Replace(Said([.. Regex.Replace(command, @"\b[A-Z]+\b", "Anna").Split(' '), "--store", town.Place]), @"\d+:\d\d", "")); // an hour may be told by either clock
            File.Delete(Files.PathOf("services.json"));
        }
        Found.Nothing(said.Where(one => one.Value[0] != one.Value[1]).Select(one => $"""
            ./play {one.Key} says of somebody who is there just now, where "time_zone" in the configuration is {zones[0]}: {one.Value[0].Trim()}
            And where it is {zones[1]}: {one.Value[1].Trim()}
            Moments of accounts are those of GameClock, not of DateTime.UtcNow: compare them with the Now of a GameClock that has the configuration's time_zone
            """));
    }

    /// <summary>Services whose operator has chosen the time zone, and whose clock is right.</summary>
    sealed class InZone : LocalServices
    {
        readonly int zone;

        public InZone(int zone)
        {
            this.zone = zone;
            Pass(DateTimeOffset.UtcNow - GetUtcNow());
        }

        protected override string Read(string file)
        {
            var document = Json.Parse(base.Read(file));
            if (file == "config.json")
                document["time_zone"] = zone;
            return $"{document}";
        }
    }

    /// <summary>What the program prints with these words, without another process.</summary>
    static string Said(string[] words)
    {
        var (console, said) = (Console.Out, new StringWriter());
        Console.SetOut(said);
        try
        {
            typeof(Options).Assembly.EntryPoint!.Invoke(null, [words]);
        }
        finally
        {
            Console.SetOut(console);
        }
        return $"{said}";
    }

    [Fact]
    public async Task Only_what_was_sent_is_kept_of_a_letter_that_was_put_off_first()
    {
        var player = await services.NewPlayer();
        Task Close(int answer, string comment) => player.Ask("POST players/rating/complain", ("answer", answer), ("star", 3), ("comment", comment));
        await Close(2, "Thought better of");
        await Close(1, "More ducks!");
        Assert.Equal(["3: More ducks!"], (await services.Read(Backend.Letters)).Where(letter => letter.Player == player.Id).Select(letter => letter.Text));
    }

    /// <summary>He reads his post each morning. What the help tells of the command is tried as it stands there.</summary>
    [Fact]
    public async Task An_operator_reads_all_letters_and_the_newest_when_he_asks_for_fewer()
    {
        const int letters = 30;
        string[][] options = [[], .. Regex.Matches(Regex.Match(Help, @"\./play letters.*\n( +--.*\n)*").Value, @"--(?!store)[a-z-]+( [^\s,;]+)?").Select(option => option.Value.Split(' '))];
        var pause = TimeSpan.FromDays(3); // some look every few months
        services.Pass(DateTime.UtcNow - services.Backend.Now - letters * pause);
        var player = await services.NewPlayer();
        for (var letter = 1; letter <= letters; letter++)
        {
            services.Pass(pause);
            await player.Ask("POST players/rating/complain", ("answer", 1), ("star", 3), ("comment", $"Letter {letter}."));
            if (letter == 1)
                Assert.All(options, option => Assert.True(Read(option).Contains("Letter 1.") || option is not ([] or ["--last" or "--newest", ..]),
                    $"There is one letter, and ./play letters {string.Join(' ', option)} doesn't show it: who asks for more than there are reads them all"));
        }
        foreach (var option in options)
        {
            var read = Read(option);
            // Of others nobody knows here what they leave out.
            var least = option is [var name, var many] && int.TryParse(many, out var number) ? name switch
            {
                "--last" or "--newest" => Math.Min(number, letters),
                "--hours" => (int)(TimeSpan.FromHours(number) / pause),
                "--days" => (int)(TimeSpan.FromDays(number) / pause),
                _ => 0,
            } : option.Length == 0 ? letters : 0;
            Assert.All(Enumerable.Range(letters - least + 1, least), letter => Assert.True(read.Contains($"Letter {letter}."),
                $"There are {letters} letters, one each {pause.TotalDays} days, the last one of now, and ./play letters {string.Join(' ', option)} leaves out letter {letter}. Backend.Letters has the oldest first"));
        }

        string Read(string[] option) => Said(["letters", "--store", services.Place, .. option]);
    }
}
