using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// A screen of the hub. The way back and the title stand at the upper left, money at the upper right; everything else is the body.
/// It lies on the hub's stack while it is shown: what is below comes back when it closes.
/// </summary>
public abstract class HubPage : BasePanel
{
    /// <summary>From the window's edge to the body: at the sides, at the top and at the foot.</summary>
    public const float Edge = 24, Head = 84, Foot = 20;

    /// <summary>Wider than this nobody can read a line.</summary>
    const float widest = 1500;

    readonly TownView? view;
    readonly bool isNarrow = HubCanvas.IsNarrow;
    bool wasNarrow = HubCanvas.IsNarrow, waitsForServices;
    readonly CurrencyPanelUI money;
    readonly Label title;

    /// <param name="view">How the town is seen behind it; without one the page stands in the light of its quarter.</param>
    protected HubPage(string key, Quarter quarter, TownView? view = null) : base(key)
    {
        this.view = view;
        (Dock, IsActive) = (Dock.Fill, false);
        var most = new Vector2(view is null ? widest : float.PositiveInfinity, float.PositiveInfinity);
        Children =
        [
            new PageGround(quarter) { IsActive = view is null },
            new Element { Dock = Dock.Fill, Margin = (Edge, Head, Edge, Foot), MaxSize = most }.As(out var body),
            new Row
            {
                Dock = Dock.TopStrip, Margin = (Edge, 14, Edge, 0), Height = 56, Gap = 16,
                Children =
                [
                    ToReturn(),
                    new Label { Key = key, Grow = 1, Height = 54, Fits = true, Overflow = Overflow.Run, Style = Theme.Title with { Size = 36 } }.As(out title),
                    new CurrencyPanelUI().As(out money),
                ],
            },
        ];
        Body = body;
        WhileSeen(() =>
        {
            waitsForServices = AccountUserLoginData.IsOffline;
            AccountUserLoginData.IfAny?.OnLoginData += TakeAccount;
        }, () => AccountUserLoginData.IfAny?.OnLoginData -= TakeAccount);
        EachFrame(() =>
        {
            HearBackKey();
            if (wasNarrow == HubCanvas.IsNarrow)
                return;
            wasNarrow = HubCanvas.IsNarrow;
            Refit();
        });
    }

    protected Element Body { get; }

    Button ToReturn() => new()
    {
        Name = "back", Icon = Icons.Back, Style = Theme.Quiet.ForIcon with { IconSize = 28 }, Size = new(60, 54),
        Sound = SoundType.GLOBAL_CLOSE_BUTTON_CLICK, Clicked = Close
    };

    /// <summary>The same way back in the same place, for what lies over the page and keeps all else from being pressed.</summary>
    internal Button WayBack()
    {
        var button = ToReturn();
        (button.Dock, button.Position) = (Dock.TopLeft, new(Edge, -15));
        button.Add<PressedByEscape>();
        return button;
    }

    /// <summary>The town can be seen behind it.</summary>
    internal bool HasTown => view is not null;

    /// <summary>The window had another shape when it was made, and with it the page.</summary>
    internal bool IsOutgrown => isNarrow != HubCanvas.IsNarrow;

    /// <summary>Off while something over the page has a title of its own.</summary>
    internal bool HasTitle { set => title.Alpha = value ? 1 : 0; }

    /// <summary>Where the title's last letter stands in the window.</summary>
    internal Vector2 TitleEnd => title.ToScreen(title.Area.Min + title.TextSize);

    /// <summary>What the player can pay with, at the upper right.</summary>
    protected CurrencyPanelUI Money => money;

    /// <summary>Where the town can be seen between the panels; all of the window unless the page says otherwise.</summary>
    protected virtual Element? Room => null;

    public override void showHide(bool show)
    {
        if (show == IsActive || show && GuiOrganize.instance.OrNull()?.HasToWait(this) == true)
            return;
        base.showHide(show);
        if (!show)
            return;
        GuiOrganize.AddToStack(this);
        Refresh();
        Body.RiseIn();
        if (GuiOrganize.instance.OrNull()?.Town is not { } town)
            return;
        town.IsSeen = view is not null;
        if (view is { } wanted)
            town.Look(wanted, Room);
    }

    /// <summary>The player goes one step back.</summary>
    public virtual void Close()
    {
        showHide(false);
        GuiOrganize.RemoveFromStack(this);
    }

    /// <summary>As a player finds it, for the gallery.</summary>
    protected static T Opened<T>(T page) where T : HubPage
    {
        page.showHide(true);
        return page;
    }

    /// <summary>Each time it comes up: what it shows may have changed.</summary>
    protected virtual void Refresh() { }

    /// <summary>While the page is looked at the window has changed between wide and narrow, for which it has two forms.</summary>
    protected virtual void Refit() { }

    /// <summary>The services have begun to answer while the player is on the page.</summary>
    void TakeAccount()
    {
        if (waitsForServices)
            Refresh();
        waitsForServices = false;
    }

    void HearBackKey()
    {
        // While a box lies over the page, the key is not meant for it. Some pages have one of their own.
        if (!Input.WentDown(Key.Escape) || Pointers.Top(ToScreen(Area.Centre)) is { } top && (top.Above<HubPage>() != this || top.Above<MessageBox>() is not null))
            return;
        if (Canvas!.Children.OfType<Drawer>().Any(drawer => drawer is { IsActive: true, IsLeaving: false } && drawer.Beside == this))
            return; // it goes first
        SoundManager.PlaySound(SoundType.GLOBAL_CLOSE_BUTTON_CLICK);
        Close();
    }
}
