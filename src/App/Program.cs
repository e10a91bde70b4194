using Ruckus.App;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;
using Ruckus.Window;

var options = new Options(args);
if (options.Verb == "")
{
    PlayerDesktop.CloseOwnConsole();
    PlayerFolder.Take();
    Log.PrintsNotes = args.Length > 0;
}
Resources.Add(typeof(Documents).Assembly);
Documents.Add();
Localization.Open(GameVars.GetLocalLanguage(GameVars.languageSelection[GameVars.Language.english]));
if (options.Has("language") && !Speak(options.Text("language")))
    return 2;
switch (options.Verb)
{
    case "":
        GameWindow.Failed = why => PlayerDesktop.GiveUp("no_window", why);
        try
        {
            return SceneInWindow.Run(options);
        }
        catch (UnseenElementException error)
        {
            Console.Error.WriteLine(error.Message);
            return 2;
        }
        catch (DllNotFoundException error)
        {
            PlayerDesktop.GiveUp("no_library", error.Message);
            return 1;
        }
    case "match":
        return Tell(() => Match.Run(options));
    case "battle":
        return Tell(() => AutoBattle.Run(options));
    case "growth":
        return Tell(() => Growth.Run(options).GetAwaiter().GetResult());
    case "host":
        return Host.Run(options);
    case "test-room":
        return TestRoom.Run(args);
    case "room":
        return DedicatedRoom.Run(args);
    case "services":
        return ServicesProcess.Run(options);
    case "rooms":
        return RoomProcess.Run(options);
    case "letters":
        return ServicesProcess.ReadLetters(options).GetAwaiter().GetResult();
    case "crowd":
        return Crowd.Run(options);
    case "bench":
        Bench.Run([.. options.Words]);
        return 0;
    case "check":
        return Check.Run(options.Has("hints"));
    case "sound":
        return SoundFile.Run([.. options.Words], options.Text("file"), options.Text("folder"));
    case "listen":
        return Listening.Run(options);
    case "abilities":
        return AbilityPictures.Run(options);
    case "announcer":
        return Recording.Run();
    default:
        // What players unpack has no script.
        var start = Path.GetFileNameWithoutExtension(Environment.ProcessPath) == "dotnet" ? "./play" : "Ruckus";
        Console.WriteLine("""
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
                   --beginner                       for pictures: a simple player plays
                   --cast 2                         shows this ability of it in the practice yard; with --other, one that matches don't offer
            ./play match --seed 7 --heroes a,b      ten bots without a picture, as fast as it goes, and the result
                   --seeds 300 --cores 4            so many matches, and what they have in common
                   --bare b                         side b goes without cards, plants and power-ups
                   --without wBomber,wNPC           without these parts; wBigBoss, wMinions, wGold and wGlider are others
                   --beginner --mode fakeCasual     a simple player in team A, in his first matches
                   --beginner --mode casual --trophies 1000     and in later ones
                   --able                           one in team A plays well; --idle: not at all. With --beginner it is that one
                   --wins 7                         the other side is as strong as after so many victories in ten matches
            ./play battle --seed 7 --enemy 3        an automatic battle without a picture, and how it went
                   --until 25 --level 2             against all enemies up to this one, with heroes of this level
                   --seeds 200                      so many battles against each, and how often they are won
                   --team grandma,butcher           with these as the player's first units, the heroes before the plants
                   --ahead 2                        that has risen so often more than it should have by then; or "-2"
            ./play growth --battles 5 --matches 5   how accounts grow in three weeks that play so much a day, at services of their own
                   --days 21 --accounts 3           for so many days, and so many of them
            ./play host --players 2                 opens a match to others: it begins when so many have come, with bots in the other seats
                   --players 0                      ten bots play, and others come to watch
                                                    "twitchEvent 0" to 6, typed there, is what an audience may wish: comets, ice, bulls ...
                   --scene practice --port 7400     another scene, another port
                   --delay 150 --loss 5             over a line as slow as this, in milliseconds, that loses so many packets of a hundred
            ./play --join ADDRESS --hero cop        goes there, with --port 7400 if the host has another one; --watch takes no seat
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
            ./play check                            holds numbers, texts and code together, and tells of faults
                   --hints                          and of what nobody sets or reads
            ./play sound NAMES --file FILE          figures of sounds, and the first one as a file for any player
                   --folder FOLDER                  all of them as files
            ./play listen --after 90 --seconds 60   what a player hears of a match, and each kind of sound alone, as files in --folder
                   --scene title --hero cop --seed 3; --scene AutoBattler --enemy 3 for an automatic battle
            ./play abilities --folder FOLDER        pictures of every ability, cast by oneself and by a foe; --hero cop, --other or --powers choose
            ./play announcer                        records the announcer's lines anew, with espeak-ng

            Scenes for developers, each for ./play --scene NAME:
            """.Replace("./play", start));
        foreach (var trial in Trials.All)
            Console.WriteLine($"{trial.Name,-40}{trial.Purpose}");
        return options.Verb == "help" ? 0 : 2;
}

/// <summary>Whoever names something that isn't there reads a sentence.</summary>
static int Tell(Func<int> tool)
{
    try
    {
        return tool();
    }
    catch (ArgumentException error)
    {
        Console.Error.WriteLine(error.Message);
        return 1;
    }
}

static bool Speak(string wanted)
{
    if (GameVars.languageSelection.Values.FirstOrDefault(name => name.Equals(wanted, StringComparison.OrdinalIgnoreCase)) is not { } known)
    {
        Console.Error.WriteLine($"There are no texts in \"{wanted}\", but in {string.Join(", ", GameVars.languageSelection.Values)}.");
        return false;
    }
    Localization.currentLanguage = known;
    PrefManager.SetLanguageIsSelected(true);
    return true;
}
