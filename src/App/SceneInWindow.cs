using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;
using Ruckus.Window;

namespace Ruckus.App;

/// <summary>Plays one scene in a window, or takes a picture of it.</summary>
static class SceneInWindow
{
    internal static int Run(Options options)
    {
        var typed = options.Text("server", $"{AppContext.GetData("RuckusServer")}");
        var server = typed is "" ? null : TypedAddress.Read(typed);
        if (server is null && (options.Has("server") || typed is not ""))
        {
            Console.Error.WriteLine($"\"{typed}\" is no address of services. It looks like http://NAME:{ServicesProcess.Port}/");
            return 2;
        }
        if (options.Has("do") && !options.Has("shot"))
        {
            Console.Error.WriteLine("What --do does ends with a picture. It takes --shot FILE, too.");
            return 2;
        }
        if (options.Has("shot"))
            GameWindow.Prepare();
        Gallery.Register();
        BalanceSheet.Register();
        Match.Register(options);
        StreetFight.Register();
        Title.Register();
        HubScene.Register();
        Start.Register(() => Task.Run(() => server is null ? LocalServices.Find() : TypedAddress.Find(typed)));
        Sights.Register();
        BackendTrials.Server = $"{server}";
        Trials.Register();

        var scene = options.Text("scene", options.Has("hero") || options.Has("heroes") || options.Has("bots") ? Arena3Lanes.Name
            : !options.Has("server") && options.Has("shot") ? Title.Name : Start.Name);
        if (!Scenes.Names.Contains(scene))
        {
            Console.Error.WriteLine($"There is no scene {scene}, but there are {string.Join(", ", Scenes.Names)}.");
            return 2;
        }
        if (SizeOf(options) is not var (width, height))
        {
            Console.Error.WriteLine("A size looks like 1280x720.");
            return 2;
        }

        if (!options.Has("shot"))
            Chance.Seed(Environment.TickCount); // each evening other opponents
        if (scene == Arena3Lanes.Name || scene == Title.Name && options.Has("do"))
            Arena3Lanes.Prepare();
        GameWindow.Open(width, height, isFine: options.Has("shot"), isForPlayer: !options.Has("shot"));
        if (!options.Has("shot") && !options.Has("size"))
            GameWindow.Suit(isNew: DisplaySettingsHelper.LastWindow is null);
        Soundbook.Open();
        DisplaySettingsHelper.Restore();
        if (options.Has("join"))
        {
            Scenes.Load(Title.Name, () => MessageBox.Show(MessageBox.Type.Wait, "Ruckus", Localization.Localize("joining")));
            ClientRoomCommunicator.Join(options.Text("join") is { Length: > 0 } host ? host : "localhost", options.Whole("port", Host.Port, ushort.MaxValue), new()
            {
                heroType = Match.Heroes(options)[0], heroName = options.Text("name"), lobyAbbility = PowerChoice.Chosen,
            }, watches: options.Has("watch"));
        }
        else
        {
            Match.LineUp(options, isAlone: scene == Practice.Name);
            if (scene == BattleScene.Name)
                AutoBattle.Choose(options.Number("enemy", 0), options.Number("level", 0));
            Scenes.Load(scene);
        }
        if (options.Has("shot"))
            Photograph(options, isOnline: options.Has("join") || options.Has("server") || scene == Start.Name || Trials.Online.Contains(scene));
        else
            Show(keepsSize: options.Has("size"));
        GameWindow.Close();
        Network.Finish();
        return 0;
    }

    /// <summary>Null where it is written wrongly.</summary>
    static (int Width, int Height)? SizeOf(Options options)
    {
        if (!options.Has("size"))
            return options.Has("shot") ? (1280, 720) : DisplaySettingsHelper.LastWindow ?? (1280, 720);
        return options.Text("size").Split('x') is [var across, var down] && int.TryParse(across, out var width) && int.TryParse(down, out var height)
            ? (width, height) : null;
    }

    static void Show(bool keepsSize)
    {
        if (!keepsSize)
            DisplaySettingsHelper.RestoreFullScreen();
        while (!Application.IsQuitting)
        {
            GameWindow.Turn();
            DisplaySettingsHelper.KeepWindow();
            if (Clock.Frames == 10)
                Arena3Lanes.Prepare(); // the first pictures come first; it is ready long before the player is
        }
    }

    /// <summary>Does what it is told to do there, and keeps pictures.</summary>
    /// <param name="isOnline">What others do can't be skipped.</param>
    static void Photograph(Options options, bool isOnline)
    {
        Action turn = isOnline ? GameWindow.Turn : GameWindow.TurnUnseen;
        if (options.Has("beginner"))
            turn = (Action)SkipLessons + turn + new SimplePlayer().Play + new SimpleBattler().Play;
        if (options.Has("do"))
        {
            Pass(1);
            var hand = Hand.Play(options.Text("do"));
            while (!hand.IsDone)
            {
                turn();
                if (Hand.WantsPicture(out var file))
                    Keep(file);
            }
        }
        Pass(options.Seconds("after", 2));
        Keep(options.Text("shot"));

        // The services may wish for them later.
        static void SkipLessons() => GameVars.wTutorial = GameVars.wChooseHero = false;

        static void Keep(string file)
        {
            GameWindow.Show();
            GameWindow.Save(file);
        }

        void Pass(float seconds)
        {
            var end = Clock.Real + seconds;
            do
                turn();
            while (Clock.Real < end);
        }
    }
}
