using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What there is to announce after a log-in, one thing after the other.</summary>
public sealed class FullScreenBannersController : FullPanel
{
    static readonly Surface poster = new()
    {
        Fill = 0x5A8FD8, FillBelow = 0x4B3F8E, Corner = 28, Edge = 0xD8ECFF, EdgeWidth = 4, Lip = 0x2A2350, LipHeight = 8, Shadow = 24,
        ShadowDrop = 10
    };

    /// <summary>Seconds for a picture to arrive.</summary>
    const float patience = 6;

    readonly Element card, stage;
    readonly Image bannerImage, photo;
    readonly Spinner loading;
    readonly Label title, about;
    readonly Button closeButton;
    readonly ScrollDots dots;
    List<BannerData> dataList = [], due = [];
    int currentBanner;

    public FullScreenBannersController() : base("announcement", new() { Fill = Colour.Black.With(0.55f), Corner = 0 }, 500)
    {
        IsActive = false;
        Children =
        [
            new Spinner { Dock = Dock.Centre, IsActive = false }.As(out loading),
            new Element
            {
                Name = "poster", Dock = Dock.Centre, Size = new(720, 480), Back = poster, Clicked = OnClick,
                Children =
                [
                    new Element
                    {
                        Dock = Dock.Fill, Margin = 4, Clips = true, PassesPointer = true, Children =
                        [
                            new Element
                            {
                                Dock = Dock.BottomCentre, Position = new(0, 190), Size = new(0),
                                Children = [new Rays { Size = new(900), Colour = Colour.White.With(0.35f) }]
                            },
                            .. HeroPodium.Build(0, 0.86f, new Image().As(out bannerImage)),
                        ],
                    }.As(out stage),
                    new Image { Dock = Dock.Fill, Margin = 4, Corner = 24, PassesPointer = true }.As(out photo),
                    new Label
                    {
                        Dock = Dock.TopCentre, Position = new(0, -22), Width = 600, Height = 54, Align = Align.Centre, Fits = true,
                        Overflow = Overflow.Run, PassesPointer = true, Style = Theme.Title with { Size = 42, LineHeight = 1.1f }
                    }.As(out title),
                    new Label
                    {
                        Dock = Dock.TopCentre, Position = new(0, -82), Width = 640, Height = 62, Align = Align.Centre, Fits = true,
                        PassesPointer = true, Style = Theme.Heading with { Size = 21 }
                    }.As(out about),
                    new Button
                    {
                        Name = "close announcement", Icon = Icons.Close, Dock = Dock.TopRight, Position = new(16, 16), Size = new(54, 50),
                        Style = Theme.Quiet with { IconSize = 22 }, Sound = SoundType.GLOBAL_CLOSE_BUTTON_CLICK, Clicked = NextBanner
                    }.As(out closeButton),
                    new ScrollDots { Dock = Dock.BottomRight, Position = new(-16, 14), Back = Theme.Pill, Padding = (12, 6) }.As(out dots),
                ],
            }.As(out card),
        ];
        card.Add(new GestureDetection { swipeLeft = Swipe });
        closeButton.Add<PressedByEscape>();
    }

    [Page]
    static FullScreenBannersController Example()
    {
        var panel = new FullScreenBannersController { due = [new() { id = "league", img_url = "toy_trophy", action = "close" }] };
        panel.SetActive(true);
        panel.Show(panel.due[0], null);
        return panel;
    }

    /// <summary>Everything has been shown, or nothing was due.</summary>
    public event Action? OnClose;

    public void ParseJson(string text) =>
        dataList = text != "" && Records.Read<BannerDataList>(text) is var all ? [.. all.banners, .. all.promo_banners] : [];

    /// <summary>Each is asked once whether its turn has come, for it counts that.</summary>
    /// <param name="first">The player has just logged in.</param>
    public void FirstBanners(bool first)
    {
        var (today, played) = (TimeUtils.GetCurrentCET().DayOfWeek, AccountUserLoginData.IfAny?.finishedGames ?? 0);
        due = dataList.FindAll(banner => banner.IsDue(today, first, played));
        currentBanner = 0;
        Consider();
    }

    /// <summary>Some stay until they are obeyed.</summary>
    void Swipe()
    {
        if (closeButton.IsActive)
            NextBanner();
    }

    public void NextBanner()
    {
        currentBanner++;
        Consider();
    }

    public void Close()
    {
        showHide(false);
        OnClose?.Invoke();
    }

    /// <summary>Shows the next one, if there is one.</summary>
    void Consider()
    {
        if (currentBanner >= due.Count)
        {
            Close();
            return;
        }
        showHide(true);
        if (Pictures.Find(due[currentBanner].img_url) is null)
            Fetch(due[currentBanner]);
        else
            Show(due[currentBanner], null);
    }

    /// <summary>From the asset server. One whose picture doesn't come holds up no one.</summary>
    void Fetch(BannerData banner)
    {
        var isAwaited = true;
        Wait(true);
        Http.Get($"{GameVars.ASSETS_URL}banners/{banner.img_url}",
            done: call => Take(call.Status == PHPCommunicator.OK_CODE ? Picture.Read(call.Body) : null));
        this.Animate(patience, _ => { }, done: () => Take(null));

        void Take(Picture? picture)
        {
            if (this == null || !isAwaited)
                return;
            isAwaited = false;
            Wait(false);
            if (picture is null)
            {
                due.Remove(banner);
                Consider();
            }
            else
                Show(banner, picture);
        }
    }

    void Wait(bool isLoading)
    {
        loading.SetActive(isLoading);
        card.SetActive(!isLoading);
    }

    /// <param name="picture">In place of the stage.</param>
    void Show(BannerData banner, Picture? picture)
    {
        photo.Sprite = picture;
        bannerImage.Sprite = Pictures.Find(banner.img_url);
        title.Key = $"{banner.id}_title";
        about.Key = $"{banner.id}_desc";
        stage.SetActive(picture is null);
        // An operator's own banner may have no text here.
        foreach (var part in (Label[])[title, about])
            part.SetActive(Localization.Localize(part.Key!) != part.Key);
        closeButton.SetActive(banner.action != "stop");
        dots.CreateDots(due.Count);
        dots.SetActiveDot(due.IndexOf(banner));
        dots.SetActive(due.Count > 1);
        card.PopIn();
        SoundManager.PlaySound(SoundType.BANNER_OPEN);
    }

    void OnClick()
    {
        switch (due[currentBanner].action)
        {
            case "open_url":
                LinkButton.Show(due[currentBanner].click_url);
                NextBanner();
                break;
            case "close":
                NextBanner();
                break;
            case "force_close":
                foreach (var later in dataList.Skip(dataList.IndexOf(due[currentBanner]) + 1))
                    later.TakeBack(TimeUtils.GetCurrentCET().DayOfWeek);
                Close();
                break;
        }
    }
}
