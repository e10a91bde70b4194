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
    NetworkSettings.Load();
    Log.PrintsNotes = args.Length > 0;
}
Resources.Add(typeof(Documents).Assembly);
Documents.Add();
Localization.Open(GameVars.GetLocalLanguage(GameVars.languageSelection[GameVars.Language.english]));
if (options.Has("language") && !Speak(options.Text("language")))
    return 2;
try
{
    // Rooms and services look at their own.
    if (options.Verb is not ("help" or "room" or "test-room" or "services" or "rooms"))
        options.BeKnown();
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
            return Match.Run(options);
        case "battle":
            return AutoBattle.Run(options);
        case "growth":
            return Growth.Run(options).GetAwaiter().GetResult();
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
            Help.Print();
            return options.Verb == "help" ? 0 : 2;
    }
}
catch (SlipException error)
{
    Console.Error.WriteLine(error.Message);
    return 2;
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
