using System.Numerics;
using Ruckus.Engine;
using DeckType = Ruckus.Game.CardsParamsCalculator.DeckType;

namespace Ruckus.Game;

/// <summary>
/// Two packs that come by themselves, each after its own time, and are grey until then. One that is ready comes to the front, and hops;
/// for the next one a clock runs in its last three hours.
/// </summary>
public sealed class FreePackBanner : Element
{
    const float hops = 4, high = 14, takes = 0.45f, swaps = 1, again = 3;

    /// <summary>Where a pack lies, and how large it is there.</summary>
    static readonly (Vector2 Place, float Size) front = (new(19, 14), 62), behind = (new(-7, 14), 42);
    static readonly TimeSpan shown = new(2, 59, 59);

    static int asked;

    readonly ToyButton button;
    readonly Element clock;
    readonly Image first, second;
    bool isSecondInFront;

    public FreePackBanner()
    {
        Children =
        [
            new ToyButton(UICoinHandler.PictureOf(DeckType.freeDeck), "free_chest") { Clicked = Click, News = () => Ready }.As(out button),
            new Element { Dock = Dock.BottomCentre, Position = new(0, -19), PassesPointer = true }.As(out clock),
        ];
        first = button.Below<Image>().First();
        (first.Dock, first.Position) = (Dock.TopLeft, front.Place);
        second = button.Put(new Image(first.Sprite) { Dock = Dock.TopLeft, Position = behind.Place, Size = new(behind.Size), PassesPointer = true }, order: 0);
        Add<Hopping>();
    }

    /// <summary>The two change places; halfway one passes the other.</summary>
    void Swap()
    {
        isSecondInFront = !isSecondInFront;
        var (comes, goes) = isSecondInFront ? (second, first) : (first, second);
        this.Animate(swaps, share =>
        {
            Lead(comes, front, share);
            Lead(goes, behind, share);
            if (share >= 0.5f)
                goes.Transform.Order = 0;
        }, Ease.Linear);

        // Slower and slower toward the goal.
        static void Lead(Image pack, (Vector2 Place, float Size) to, float share) =>
            (pack.Position, pack.Size) = (Vector2.Lerp(pack.Position, to.Place, share), Vector2.Lerp(pack.Size, new(to.Size), share));
    }

    static AccountUserLoginData Account => AccountUserLoginData.Instance;
    static double Left1 => TimeUtils.SecondsUntil(Account.freedeck1);
    static double Left2 => TimeUtils.SecondsUntil(Account.freedeck2);

    /// <summary>How many can be opened now.</summary>
    public static int Ready => (Left1 <= 0 ? 1 : 0) + (Left2 <= 0 ? 1 : 0);

    void Click()
    {
        ZQK.AnalyticsManager.SetEvent(ZQK.AnalyticsManager.BUTTONCLICKED, "FreeDeck");
        if (Ready > 0)
            Deal.Make(new OpenFreePack { userID = GameVars.playerID, freedeck = Left1 <= 0 ? 1 : 2 }, 0,
                UICoinHandler.CurrencyType.soft, button, answer => BoxOpenPanel.Open($"{answer}", DeckType.freeDeck, RefreshChests),
                failed: () =>
                {
                    RefreshChests(); // it may have been opened already
                    MessageBox.Show(MessageBox.Type.Info, Localization.Localize("ERROR"), Localization.Localize("error_occured_message"));
                });
        else
            DeckInfoPanel.Open(DeckType.freeDeck, NextPack());
    }

    /// <summary>When it is there, what tells of it makes way.</summary>
    static Row NextPack()
    {
        var row = new Row { Gap = 10 };
        row.Children =
        [
            new Label { Key = "next_pack", Height = 28, Fits = true, Overflow = Overflow.Run, Style = Theme.Body },
            new Countdown(Math.Min(Left1, Left2), () => row.Above<Sheet>()?.Close()),
        ];
        return row;
    }

    /// <summary>When the next ones come is the services' word. Until it is there, the chest that was just opened would seem to be ready.</summary>
    static void RefreshChests()
    {
        var own = ++asked;
        PHPCommunicator.Read(new ReadPlayer { userID = GameVars.playerID }, answer =>
        {
            Account.ParseNotifsRefresh($"{answer}");
            GuiOrganize.instance.OrNull()?.MainMenu.RefreshAllNotifications();
        }, (_, status) =>
        {
            if (status is 0 or >= 500)
                Account.After(again, () =>
                {
                    if (own == asked) // else a later press asks on
                        RefreshChests();
                });
        }, isQuiet: true);
    }

    /// <summary>Until it is opened, and the clock until then.</summary>
    sealed class Hopping : ElementComponent
    {
        double next;
        int ready = -1;
        bool hasClock;

        protected override void Frame()
        {
            base.Frame();
            var banner = (FreePackBanner)Element;
            var (now, left) = (Ready, Math.Min(Left1, Left2));
            if (now != ready || hasClock != left is > 0 && left <= shown.TotalSeconds)
            {
                hasClock = left > 0 && left <= shown.TotalSeconds;
                banner.clock.Children = hasClock ? [new Countdown(left, null) { Dock = Dock.Centre }] : [];
                if (ready >= 0 && now > ready)
                    GuiOrganize.instance.OrNull()?.MainMenu.RefreshAllNotifications();
                ready = now;
                banner.button.Below<Label>().First().Key = now > 0 ? "free_deck_open_label" : "free_chest";
                (banner.first.IsGrey, banner.second.IsGrey) = (Left1 > 0, Left2 > 0);
                if ((banner.isSecondInFront ? Left2 : Left1) > 0 && now > 0)
                    banner.Swap();
            }
            if (now == 0 || Clock.Real < next)
                return;
            next = Clock.Real + hops;
            var before = 0f;
            banner.button.Animate(takes, share =>
            {
                var up = high * MathF.Abs(MathF.Sin(share * MathF.Tau)) * (1 - share / 2);
                banner.button.Position += new System.Numerics.Vector2(0, up - before);
                before = up;
            }, Ease.Linear);
        }
    }
}
