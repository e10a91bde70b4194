using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The one button that everything else leads to, with whoever comes along. While the player is banned a clock stands in its place.</summary>
public sealed class QuickPlayBanner : Column
{
    const float wide = 254;

    readonly Button play;
    readonly Element ban;
    readonly NumberLabel banned;
    readonly Row finished;
    readonly Label note;

    public QuickPlayBanner()
    {
        (Width, Gap) = (wide, 8);
        Children =
        [
            new Row { Name = "finished games", Back = Theme.Plate, Padding = (12, 8), Gap = 8, IsActive = false }.As(out finished),
            new Label { Height = 40, Width = wide, Align = Align.Centre, Fits = true, Style = Theme.Body with { Weight = Weight.Black, Outline = 0.1f }, IsActive = false }.As(out note),
            new Button
            {
                Name = "play", Key = "battle", Height = 92, Sound = SoundType.MAIN_CLICK_START_BATTLE, Clicked = StartGame,
                Style = Theme.Key with { Text = Theme.Key.Text with { Size = 42 }, Face = Theme.Key.Face with { Corner = 22, LipHeight = 8 } },
            }.As(out play),
            new Column
            {
                Name = "ban", Back = Theme.Panel with { Edge = Tones.News, EdgeWidth = 3 }, Padding = (16, 10), Gap = 0, Align = Align.Centre, IsActive = false,
                Children =
                [
                    new Label { Key = "banned_title_label", Style = Theme.Body with { Weight = Weight.Black }, Width = 222, Height = 26, Align = Align.Centre, Fits = true },
                    new NumberLabel { Written = seconds => TimeUtils.ConvertSecToMin(seconds), Style = Theme.Title with { Size = 38, LineHeight = 1.1f, Colour = Tones.Short } }.As(out banned),
                ],
            }.As(out ban),
        ];
        Add<Ticking>();
    }

    static int SecondsOfBan => ClientNetworkManagerNew.Instance.OrNull()?.SecondsOfBan ?? 0;

    void StartGame()
    {
        if (PlayerHeroList.CanPlay(HeroShopPanel.Chosen))
            GuiOrganize.instance!.MainMenu.MenuOptionSelected(MainMenu.MenuOptions.play);
        else
            play.Refuse();
    }

    internal void Refresh()
    {
        var canPlay = PlayerHeroList.CanPlay(HeroShopPanel.Chosen);
        play.IsUsable = canPlay;
        note.SetActive(!canPlay);
        note.Key = "hero_not_owned";

        // A new player's first matches are counted for him, for they open the others.
        var done = AccountUserLoginData.IfAny is { offlineMode: false } account ? account.finishedGames : int.MaxValue;
        finished.SetActive(done < FakeCasualParams.NUMBER_OF_FORCED_CASUAL);
        finished.Children =
        [
            new Label { Key = "first_matches", Grow = 1, Height = 22, Fits = true, Overflow = Overflow.Run, Style = Theme.Body with { Size = 16 } },
            .. Enumerable.Range(0, FakeCasualParams.NUMBER_OF_FORCED_CASUAL).Select(game =>
                new Element { Size = new(22), Back = game < done ? Theme.TabMark : Theme.Well, Children = game < done ? [new Image(Icons.Check) { Dock = Dock.Centre, Size = new(15), Tint = Theme.Ink }] : [] }),
        ];
    }

    sealed class Ticking : ElementComponent
    {
        protected override void Frame()
        {
            base.Frame();
            var banner = (QuickPlayBanner)Element;
            var left = SecondsOfBan;
            banner.ban.SetActive(left > 0);
            banner.play.SetActive(left <= 0);
            banner.banned.Value = left;
        }
    }
}
