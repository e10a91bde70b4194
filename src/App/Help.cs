using System.Text.RegularExpressions;
using Ruckus.Content;

namespace Ruckus.App;

/// <summary>All that can be written after ./play.</summary>
static partial class Help
{
    const string text = """
        ./play                                  the game
        ./play --server http://NAME:14280/      the game with the services of another machine
        ./play --scene NAME                     one scene alone
                                                gallery: all panels and parts; practice: a yard to try things out;
                                                balance: a hero's figures; sights: looks and marks; box, cards, league, level, won, lost:
                                                great moments; those at the end of this page
               --size 1280x720                  in a window of this size
               --language German                in this language from now on
               --shot FILE --after SECONDS      keeps a picture of it, and ends
               --do play,1,casual,8,Space,640x300   after these clicks, seconds and keys; a file "x.png" among them is a picture on the way,
                                                and "until lock" waits until that can be seen
               --hero cop --side b              as this hero, on this side
               --bots                           a bot plays it
               --beginner                       for pictures: a simple player plays
               --cast 2                         shows this ability of it in the practice yard; with --other, one that matches don't offer
        ./play match --seed 7 --heroes a,b      ten bots without a picture, as fast as it goes, and the result
               --until 20 --step 2              one after the other up to this one
               --seeds 300 --cores 4            so many matches, and what they have in common
               --bare b                         side b goes without cards, plants and power-ups
               --without wBomber,wNPC           without these parts; wBigBoss, wMinions, wGold and wGlider are others
               --beginner --matches 4           a simple player in team A, in his fourth match; he has won every second one so far
               --beginner --mode casual --trophies 1000     and in much later ones
               --able                           one in team A plays well; --idle: not at all. With --beginner it is that one
               --wins 7                         the other side is as strong as after so many victories in ten matches
               --log                            with all that it writes down
        ./play battle --seed 7 --enemy 3        an automatic battle without a picture, and how it went
               --until 25 --level 2             against all enemies up to this one, with heroes of this level
               --seeds 200                      so many battles against each, and how often they are won
               --team grandma,butcher           with these as the player's first units
               --ahead 2                        that has risen so often more than it should have by then; or "-2"
        ./play growth --battles 5 --matches 5   how accounts grow in three weeks that play so much a day, at services of their own
               --days 21 --accounts 3           for so many days, and so many of them
        ./play host --players 2                 opens a match to others: it begins when so many have come, with bots in the other seats
               --players 0                      ten bots play, and others come to watch
                                                "twitchEvent 0" to 6, typed there, is what an audience may wish: comets, ice, bulls ...
               --scene practice --port 7400     another scene, another port
               --delay 150 --loss 5             over a line as slow as this, in milliseconds, that loses so many packets of a hundred
               --pace                           tells how evenly it runs
        ./play --join ADDRESS --hero cop        goes there, with --port 7400 if the host has another one; --name ANN is written over the hero,
                                                --watch takes no seat
        ./play services                         accounts, lobby and rooms, for this machine and others
               --port 14280 --lobby-port 14285  other ports
               --address NAME                   where players reach this machine, if not where they see it
               --store FILE                     keeps the accounts there; or "Host=...;Database=..." for PostgreSQL
               --rooms 20                       so many matches at a time; players' own ones get half of them
               --test-rooms                     all matches are played in the developers' room
               --versions A,B                   serves these clients beside its own
               --certificate FILE               speaks HTTPS; without it only the local network is answered
               --payments test                  grants for nothing what costs real money
               --take-bots                      lets accounts of bots have any team
               --time 6                         as if it were the day of that event; or "2026-01-11 13:00"
               --room-ports 14300-14399         UDP ports for matches
               --certificate-key FILE           where the key of a .pem certificate lies apart
        ./play rooms --lobby ADDRESS            runs matches for the lobby of another machine; takes --rooms, --room-ports and --address too
        ./play letters                          what players have written to whoever runs the services; takes --store too
        ./play room -LOBBYIP ADDRESS            one match for a lobby, as its starter runs it
        ./play test-room --players 2            a room without a lobby, in which heroes are chosen against the clock; --scene direct goes there
               --for-others --port 7400         others can reach it too; without it only this machine can
        ./play crowd --clients 1000             idle players for the services of this machine, to see how they bear them
        ./play bench [WORDS]                    measures what has a budget, or what is called like the words
        ./play check                            looks for faults in numbers, texts and names
               --hints                          and for what may be worth a look
        ./play sound NAMES --file FILE          figures of sounds, and the first one as a file for any player
               --folder FOLDER                  all of them as files
        ./play listen --after 90 --seconds 60   what a player hears of a match, and each kind of sound alone, as files in --folder
               --scene title --hero cop --seed 3; --scene AutoBattler --enemy 3 for an automatic battle
        ./play abilities --folder FOLDER        pictures of every ability, cast by oneself and by a foe; --hero cop, --other or --powers choose
        ./play announcer                        records the announcer's lines anew, with espeak-ng

        Scenes for developers, each for ./play --scene NAME:
        """;

    internal static void Print()
    {
        // What players unpack has no script.
        var start = Path.GetFileNameWithoutExtension(Environment.ProcessPath) == "dotnet" ? "./play" : "Ruckus";
        Console.WriteLine(text.Replace("./play", start));
        foreach (var trial in Trials.All)
            Console.WriteLine($"{trial.Name,-40}{trial.Purpose}");
    }

    /// <summary>Whether a name such as --seed stands there. What doesn't would do nothing, without a word.</summary>
    internal static bool Tells(string name) => Names().Matches(text).Any(found => found.Value.Equals($"--{name}", StringComparison.OrdinalIgnoreCase));

    [GeneratedRegex("--[a-z-]+")]
    private static partial Regex Names();
}
