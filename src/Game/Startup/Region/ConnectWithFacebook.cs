using Ruckus.Engine;
using static Ruckus.Game.ZQK.AnalyticsManager;

namespace Ruckus.Game;

/// <summary>The first start where several regions can be chosen: all are asked how far they are, and the nearest is proposed.</summary>
public sealed class ConnectWithFacebook : BasePanel
{
    const int tooFar = 3000;

    readonly ChooseRegion chooseRegion;
    readonly Button guest, update;
    readonly Label loading;
    readonly Action<Region> actionOnClose;
    int serversToPing;

    public ConnectWithFacebook(Action<Region> onClose, ServerList list)
    {
        (Dock, actionOnClose) = (Dock.Fill, onClose);
        Children =
        [
            new Column
            {
                Padding = Theme.GapLarge, Gap = Theme.Gap, Back = Theme.Panel, Align = Align.Centre,
                Children =
                [
                    new Label { Key = "choose_region", Style = Theme.Title },
                    new ChooseRegion { regionSelected = Choose }.As(out chooseRegion),
                    new Label { Key = "asking_regions", Style = Theme.Body }.As(out loading),
                    new Button { Name = "guest", Key = "play", Size = new(280, 60), Style = Theme.Key, IsUsable = false, Clicked = LoginAsGuest }.As(out guest),
                    new Button { Name = "update", Key = "get_version", Size = new(280, 60), Clicked = StoreUtils.openInStore }.As(out update),
                ],
            },
        ];
        var regions = list.GetRegionsForBuild(GameVars.version);
        update.SetActive(regions.Count == 0);
        guest.SetActive(regions.Count > 0);
        if (regions.Count == 0)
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
            pinger.PingUrl(one.ip, milliseconds => Answer(one, milliseconds));
    }

    /// <summary>Null until somebody has chosen.</summary>
    public Region? Region { get; private set; }

    void Choose(Region region)
    {
        Region = region;
        guest.IsUsable = true;
    }

    void Answer(Region region, int milliseconds)
    {
        chooseRegion.SetPing(region.region, milliseconds / 2);
        region.ping = milliseconds;
        if (milliseconds > tooFar)
        {
            region.unreachable = true;
            chooseRegion.SetHidden(region);
        }
        if (--serversToPing > 0)
            return;
        loading.SetActive(false);
        if (Region is null)
            chooseRegion.SetRegionBasedOnPing();
        SetEvent(REGIONSELECTION);
    }

    void LoginAsGuest()
    {
        if (Region is not { } region)
            return;
        SetEvent(LOGIN, GUESTLOGIN);
        showHide(false);
        actionOnClose(region);
    }
}
