using Ruckus.Engine;
using CurrencyType = Ruckus.Game.UICoinHandler.CurrencyType;

namespace Ruckus.Game;

/// <summary>Seven days, each with something; the last one is as large as two. There is no way out before today's has been taken.</summary>
public sealed class RetentionView : BasePanel
{
    const float small = 192, large = 396;
    const string glider = "paraglayder_";

    static readonly Surface evening = new() { Fill = 0x2A2250, FillBelow = 0x6A3F86, Corner = 0 };

    readonly RetentionModel model;
    readonly List<DayTile> dayList;
    readonly Button button;
    readonly CurrencyPanelUI money;

    RetentionView(RetentionModel model, int currentDay) : base("week")
    {
        this.model = model;
        model.currentDay = currentDay;
        dayList = [.. model.days.Take(7).Select(TileOf)];
        var days = new Row
        {
            Gap = 14,
            Children = [new Grid { Columns = 3, Gap = 12, Cell = new(182, small), Children = [.. dayList.Take(6)] }, .. dayList.Skip(6)]
        };
        Dock = Dock.Fill;
        Order = Theme.OverAll - 4;
        Back = evening;
        Children =
        [
            new Rays { Size = new(1500), Colour = Colour.White.With(0.14f) },
            new Column
            {
                Gap = 18, Align = Align.Centre, Position = new(0, 4),
                Children =
                [
                    new Label { Key = "week_title", Style = Theme.Title with { Size = 44, Colour = 0xFFD36E } }, days,
                    new Button
                    {
                        Name = "continue", Key = "take", MinSize = new(260, 62),
                        Style = Theme.Key with { Text = Theme.Key.Text with { Size = 27 } }, Clicked = GoOn
                    }.As(out button),
                ],
            },
            new CurrencyPanelUI { Dock = Dock.TopRight, Position = new(-HubPage.Edge, -20) }.As(out money),
        ];
        button.Add<PressedByEscape>();
        foreach (var (number, tile) in dayList.Index())
            tile.PopIn(number * 0.05f);
        if (Today is null)
            button.Key = "continue"; // nothing can be taken, so nothing keeps the player here
    }

    [Page("Seven days", IsWindow = true)]
    static RetentionView Example()
    {
        (string Type, int Count)[] days =
        [
            ("soft", 100), ("dust_common", 20), ("soft", 200), ("tile_hero", 10), ("hard", 15), ("dust_rare", 15), (glider + "3", 1)
        ];
        return new(new() { days = [.. days.Select((day, number) => new RetentionDay { day = number + 1, type = day.Type, count = day.Count })] }, 4);
    }

    RetentionDay? Today => model.days.Find(day => day.day == model.currentDay);

    /// <summary>Opens when today's reward is due.</summary>
    public static RetentionView? Open()
    {
        if (AccountUserLoginData.IfAny is not { offlineMode: false, ShowRewardsPanel: true, retentionModel.days.Count: > 0 } account)
            return null;
        var view = GuiOrganize.instance!.Put(new RetentionView(account.retentionModel, account.CurrentDayRetention));
        if (IsFirstVisit && view.Today is not null)
            ArrowTutorialController.Point(view, view.dayList[view.model.currentDay - 1]);
        return view;
    }

    /// <summary>Whoever has played nothing yet is shown where to press.</summary>
    static bool IsFirstVisit => AccountUserLoginData.IfAny is { Record.totalGames: <= 0 };

    DayTile TileOf(RetentionDay day)
    {
        var isGrand = day.day == 7;
        var tile = new DayTile(day.day, model.currentDay, PictureOf(day.type), IsGlider(day.type) ? Localization.Localize("glider_won") : $"x{day.count}",
            isGrand ? large : small, isGrand, NameOf(day.type));
        if (isGrand)
            tile.Width = 280;
        tile.Clicked = () =>
        {
            if (day.day == model.currentDay && !tile.IsTaken)
                Claim();
            else
                Hints.Tell(tile, AboutOf(day.type));
        };
        return tile;
    }

    void GoOn()
    {
        if (Today is not null && !dayList[model.currentDay - 1].IsTaken)
        {
            Claim();
            return;
        }
        Dismiss();
    }

    /// <summary>The services have credited it already; the account's purse is without it until now.</summary>
    void Claim()
    {
        var (account, day, tile) = (AccountUserLoginData.IfAny, Today!, dayList[model.currentDay - 1]);
        if (tile.IsTaken)
            return;
        tile.Take();
        SoundManager.PlayOneOf("ui_all_yours");
        button.Key = "continue";
        button.PopIn();
        ZQK.AnalyticsManager.SetEvent("DailyRetention", [$"{day.day}"]);
        if (account is null)
            return;
        account.ShowRewardsPanel = false;
        account.See(News.Reward);
        if (IsFirstVisit)
        {
            ArrowTutorialController.HideTutorialArrow(this);
            ArrowTutorialController.Point(this, button);
        }
        if (CurrencyOf(day.type) is { } currency)
        {
            account.AddCurrencyType(day.count, currency);
            money.Take(tile, day.count, currency);
        }
        else if (IsGlider(day.type) && int.TryParse(day.type[glider.Length..], out var id) && !account.glider_skins.Contains(id))
            account.AddGlider(id);
    }

    static bool IsGlider(string type) => type.StartsWith(glider);

    static CurrencyType? CurrencyOf(string type) => Currencies.Find(type) is { } currency ? UICoinHandler.TypeOf(currency) : null;

    static string NameOf(string type) => CurrencyOf(type) is { } currency ? UICoinHandler.GetCurrencyTypeLocalization(currency)
        : $"glider_name_{type[Math.Min(type.Length, glider.Length)..]}";

    /// <summary>What it is good for.</summary>
    static string AboutOf(string type) => CurrencyOf(type) is { } currency ? UICoinHandler.GetCurrencyTypeDescLocalization(currency) : "glider_where";

    static string PictureOf(string type) => CurrencyOf(type) is { } currency ? UICoinHandler.PictureOf(currency)
        : $"toy_glider_skin_{type[Math.Min(type.Length, glider.Length)..]}";
}
