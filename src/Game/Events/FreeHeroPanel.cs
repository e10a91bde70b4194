using Ruckus.Engine;
using Hero = Ruckus.Game.GameVars.TypeOfHero;

namespace Ruckus.Game;

/// <summary>The hero whom a new player has chosen becomes his own with the first few matches. Until then he is a shadow.</summary>
public sealed class FreeHeroPanel : FullPanel
{
    const float ticks = 0.6f;

    static readonly Surface sky = new() { Fill = 0x3B2A6E, FillBelow = 0x9A4E8E, Corner = 0 };
    static readonly Colour shadow = 0x4A4270;

    readonly Image heroImage;
    readonly Rays rays;
    readonly Label rule, about;
    readonly Button playButton, closeButton;
    readonly Hero hero;

    FreeHeroPanel(Hero hero, int done, int most) : base("free hero", sky)
    {
        this.hero = hero;
        Children =
        [
            new Rays { Size = new(1300), Position = new(0, 70), Colour = new Colour(1, 0.8f, 0.95f, 0.35f) }.As(out rays),
            new Column
            {
                Gap = 12, Align = Align.Centre,
                Children =
                [
                    new Label
                    {
                        Key = $"hero_{hero}", Width = 800, Height = 56, Align = Align.Centre, Fits = true, Overflow = Overflow.Run,
                        Style = Theme.Title with { Size = 44, Colour = 0xFFD36E }
                    },
                    new Label
                    {
                        Key = "hero_stays", Values = [most], Width = 800, Height = 26, Align = Align.Centre, Fits = true, Overflow = Overflow.Run, Style = Theme.Body
                    }
                        .As(out rule),
                    new Image(Pictures.Find($"toy_{hero}_skin_0")) { Size = new(330), IsGrey = true, Tint = shadow }.As(out heroImage),
                    new Label
                    {
                        Key = "free_hero_left", Values = [most - done], Width = 640, Height = 30, Align = Align.Centre, Fits = true,
                        Overflow = Overflow.Run, Style = Theme.Heading with { Size = 22, Outline = 0.1f }
                    }
                        .As(out about),
                    new CheckpointSlider(Math.Max(0, done - 1), most) { Width = Math.Max(420, most * 56) }.As(out var checkpointSlider),
                    new Button
                    {
                        Name = "go", Key = AdventureController.IsOnWayBack ? "continue" : "other_matches", MinSize = new(280, 72), Margin = (0, 8, 0, 0), Style = Theme.Key with
                        {
                            Text = Theme.Key.Text with { Size = 30 }
                        }, Clicked = Play,
                    }.As(out playButton),
                ],
            },
            new Button
            {
                Name = "close", Dock = Dock.TopRight, Position = new(-HubPage.Edge, -18), Size = new(54, 52), Icon = Icons.Close,
                    Style = Theme.Quiet.ForIcon with { IconSize = 22 },
                Sound = SoundType.GLOBAL_CLOSE_BUTTON_CLICK, Clicked = Dismiss,
            }.As(out closeButton),
        ];
        closeButton.Add<PressedByEscape>();
        checkpointSlider.Advance(done, ticks);
        if (done < most)
        {
            ArrowTutorialController.Point(this, playButton);
            return;
        }
        rule.SetActive(false);
        about.Key = "free_hero_ready";
        (playButton.Key, playButton.Clicked) = ("take", Claim);
        closeButton.SetActive(false);
        playButton.Add<PressedByEscape>();
        ArrowTutorialController.Point(this, playButton);
    }

    [Page("Free hero", IsWindow = true)] static FreeHeroPanel Example() => new(Hero.mimi, 2, 3);
    [Page("Free hero ready", IsWindow = true)] static FreeHeroPanel Ready() => new(Hero.mimi, 3, 3);

    /// <summary>Before and after each of the first matches, once; after the last one until the hero has been taken.</summary>
    public static BasePanel? Open()
    {
        const string lastSeen = "freeHeroSeen";
        var most = FakeCasualParams.NUMBER_OF_FORCED_CASUAL;
        if (!GameVars.wFreeHero || AccountUserLoginData.IfAny is not { offlineMode: false, Record: { fake_hero.Length: > 0 } record }
            || record.fake_battle > most || !Enum.TryParse<Hero>(record.fake_hero, out var hero)
            || GuiOrganize.instance.OrNull() is not { } hub)
            return null;
        var now = $"{record.userID}:{record.fake_battle}";
        if (record.fake_battle < most && Preferences.GetText(lastSeen) == now)
            return null;
        Preferences.SetText(lastSeen, now);
        return hub.Put(new FreeHeroPanel(hero, record.fake_battle, most));
    }

    void Play()
    {
        Dismiss();
        if (!AdventureController.IsOnWayBack) // then the map comes by itself
            GuiOrganize.instance.OrNull()?.Play(GameModeType.casual);
    }

    /// <summary>Hands the hero over. He is the player's already: here he steps out of the shadow.</summary>
    void Claim()
    {
        (playButton.Key, playButton.Clicked) = ("continue", Dismiss);
        playButton.MeansSomethingNew();
        about.Key = "free_hero_yours";
        if (AccountUserLoginData.IfAny is { } account)
        {
            account.Record.fake_hero = "";
            account.SetOwned(hero, 0, owned: true);
            // One hero more may be an achievement.
            account.See(News.FreeHeroIsOwned, done: () => account.LoadAchievements(() => GuiOrganize.instance.OrNull()?.MainMenu.RefreshAllNotifications()));
        }
        heroImage.Animate(0.7f, share => heroImage.Tint = shadow.Mix(Colour.White, share), Ease.In, () => heroImage.IsGrey = false);
        heroImage.PopIn(0.3f);
        rays.Colour = new Colour(1, 0.9f, 0.6f, 0.8f);
        heroImage.Put(new Sparks
        {
            Rate = 0, Size = new(200), Speed = 480, Lift = -260, Life = 2, SparkSize = 24, Colours = [Theme.Gold, Colour.White, Tones.Epic]
        }).Burst(100);
        SoundManager.PlaySound(SoundType.PROFILE_CHANGE_LEVEL);
        ZQK.AnalyticsManager.SetEvent("FreeHeroClaimed", "SelectFromFreeHeroPanel");
    }
}
