using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>The way into a match and out of it: choose a hero, play, see the result, play again.</summary>
public static class Title
{
    public const string Name = "title", Result = "result";

    public static void Register()
    {
        Scenes.Register(Name, () => Behind(new TitleScreen()));
        Scenes.Register(Result, () => Behind(new ResultScreen(MatchResult.Last)));
        MatchOptions.Finished = left =>
        {
            Network.Stop();
            MatchResult.Note();
            Curtain.Change(left ? Name : Result);
        };
    }

    public static void Play()
    {
        GameVars.resetData();
        Curtain.Change(Arena3Lanes.Name);
    }

    static void Behind(Element screen)
    {
        Arena3Lanes.BuildView();
        if (Sound.IsOn)
            Soundscape.Music("theme_menu");
        new Canvas("title") { Children = [screen, new MessageBox()] };
    }
}
