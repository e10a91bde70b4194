using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>The square where the hero waits for his next match, and where the team comes back to. <see cref="WayToMatch"/> leads between them.</summary>
public static class Title
{
    public const string Name = WayToMatch.Square, Result = WayToMatch.Result;

    public static void Register()
    {
        Scenes.Register(Name, () =>
        {
            Approach.End();
            DisplaySettingsHelper.SetFrameRateOfTown();
            var hub = HubScene.Build(WayToMatch.Play);
            Stand(hub.MainMenu.showHide, panel => hub.Put(panel));
        });
        Scenes.Register(Result, () =>
        {
            var (square, own, friends) = Homecoming.Build(MatchResult.Last.IsWon);
            Toy[] team = own is null ? friends : [own, .. friends];
            var (canvas, screen) = (new Canvas("result"), new GameOver_UI(MatchResult.Last)
            {
                IsBest = () => Crown.On(own), Place = new BoxPlace(square, () => team.Select(toy => toy.Object)),
            });
            canvas.Children = [screen, new MessageBox()];
            Stand(screen.SetActive, panel => canvas.Put(panel));
        });
        WayToMatch.Open();
    }

    static void Stand(Action<bool> showScreen, Action<Element> put)
    {
        if (Sound.IsOn)
            Soundscape.Town();
        WayToMatch.BeginFrom(showScreen, put);
    }
}
