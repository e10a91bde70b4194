using Ruckus.Engine;
using static Ruckus.Game.ZQK.AnalyticsManager;

namespace Ruckus.Game;

/// <summary>The first start where several regions can be chosen: all are asked how far they are, and the nearest is proposed.</summary>
public sealed class ConnectWithFacebook : BasePanel
{
    /// <summary>Milliseconds, and regions that can be seen at once.</summary>
    const int tooFar = 3000, mostRows = 5;

    readonly ChooseRegion chooseRegion;
    readonly Button guest;
    readonly Label loading;
    readonly Action<Region> actionOnClose;
    int serversToPing;

    /// <param name="alone">Plays without the services, where no region serves this version.</param>
    public ConnectWithFacebook(Action<Region> onClose, ServerList list, Action alone)
    {
        (Dock, actionOnClose) = (Dock.Fill, onClose);
        var regions = list.GetRegionsForBuild(GameVars.version);
        var isServed = regions.Count > 0;
        Children =
        [
            new Column
            {
                Dock = Dock.Centre, Position = new(0, -14), Width = 520, Padding = (26, 66, 26, 26), Gap = 9, Back = Theme.Panel,
                Children =
                [
                    new Image(Pictures.Find("toy_glider_skin_6"))
                    {
                        IsFree = true, Dock = Dock.TopCentre, Position = new(0, 164), Size = new(180), PassesPointer = true
                    },
                    new Label
                    {
                        Key = isServed ? "choose_region" : "update_title", Height = 36, Align = Align.Centre, Fits = true, Overflow = Overflow.Run,
                        Style = Theme.Heading with { Size = 28 }
                    },
                    new Scroll
                    {
                        IsActive = isServed, Height = Math.Clamp(regions.Count, 1, mostRows) * 61 - 9,
                        Content = new ChooseRegion { regionSelected = Choose, Padding = (0, 0, regions.Count > mostRows ? 14 : 0, 0) }.As(out chooseRegion)
                    },
                    SoundAndLanguage.Language(),
                    new Label { Key = "asking_regions", Height = 40, Align = Align.Centre, Fits = true, Style = isServed ? Theme.Small : Theme.Body }.As(out loading),
                    new Button { Name = "guest", Key = "play", Height = 62, Style = Theme.Key, IsActive = isServed, IsUsable = false, Clicked = LoginAsGuest }
                        .As(out guest),
                    new Button
                    {
                        Name = "network", Text = "Facebook", Height = 54, Style = Theme.Cool, IsActive = isServed && FBUtil.Network is not NoSocialNetwork,
                        Clicked = LoginWithFacebook
                    },
                    new Button
                    {
                        Name = "update", Key = "get_version", Height = 62, Style = Theme.Key, IsActive = !isServed && StoreUtils.Address != "",
                        Clicked = StoreUtils.openInStore
                    },
                    new Button
                    {
                        Name = "alone", Key = "play_alone", Height = 54, Style = Theme.Cool, IsActive = !isServed, Clicked = () =>
                        {
                            showHide(false);
                            alone();
                        },
                    },
                ],
            }.As(out var panel),
        ];
        panel.PopIn();
        if (FBUtil.Network.IsLoggedIn)
            FacebookLoginUtil.LogOut(); // whoever chooses a region chooses anew who he is
        if (!isServed)
        {
            loading.Key = "NOSERVERS";
            SetEvent(OUTDATEDVERSION, GameVars.version);
            return;
        }
        chooseRegion.SetUp(regions, "");
        serversToPing = regions.Count;
        SetEvent(STARTPINGING);
        var pinger = new SceneObject("pings").Add<PingServer>();
        foreach (var one in regions)
            pinger.PingUrl(one, milliseconds => Answer(one, milliseconds));
    }

    [Page("No region")] static ConnectWithFacebook NoRegion() => new(_ => { }, new(), () => { });

    /// <summary>Null until somebody has chosen.</summary>
    public Region? Region { get; private set; }

    void Choose(Region region)
    {
        Region = region;
        guest.IsUsable = true;
        if (serversToPing <= 0)
            loading.Text = ""; // he may know better than the figures
    }

    void Answer(Region region, int milliseconds)
    {
        chooseRegion.SetPing(region.region, milliseconds / 2);
        region.ping = milliseconds;
        region.unreachable = milliseconds > tooFar; // when it was asked before, the line may have been dead
        if (region.unreachable)
            chooseRegion.SetHidden(region);
        if (--serversToPing > 0)
            return;
        loading.Text = "";
        if (Region is null)
        {
            chooseRegion.SetRegionBasedOnPing();
            if (Region is { unreachable: false })
                loading.Key = "region_about"; // which is the nearest of those that are silent, nobody knows
        }
        SetEvent(REGIONSELECTION);
        if (region.unreachable)
            SetEvent(PING, [region.ip, $"{milliseconds}"]);
    }

    void LoginAsGuest()
    {
        SetEvent(LOGIN, GUESTLOGIN);
        Close();
    }

    void LoginWithFacebook()
    {
        PrefManager.ClearToken();
        FacebookLoginUtil.LoginToFB(Close, () => Log.Info("ERROR LOGIN TO FB"));
        SetEvent(LOGIN, FBLOGIN);
    }

    void Close()
    {
        if (Region is not { } region)
            return;
        showHide(false);
        actionOnClose(region);
    }
}
