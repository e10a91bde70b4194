using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Stands beside an older building: what its next level takes, and one button for it that always says what it does now.</summary>
public abstract class Panel : BasePanel
{
    static readonly TimeFormater timeFormater = new();

    readonly Label title, description, currentLevel, nextLevel, _price, _timeRequirements;
    readonly Image currentDesign, designOnNextlevel, currencyImage;
    readonly Button upgradeButton;
    readonly Bar progressBar;
    readonly Column gridRequrement;
    Action? onUpgrade;
    string timeForNextUpgrade = "0";
    float hardCurrencyPPS = 0.1f;
    bool isHard;

    /// <summary>The end of the running upgrade; null while there is none.</summary>
    double? ends;
    float totalTime;
    int shown;

    /// <param name="wide">How wide the pictures are.</param>
    protected Panel(string name, float wide) : base(name)
    {
        Width = 380;
        Back = Theme.Panel;
        Padding = (20, 16, 20, 20);
        Upgrade = new()
        {
            Gap = 9,
            Children =
            [
                new Label { Height = 84, Fits = true, Style = Theme.Body with { Size = 15, LineHeight = 1.1f } }.As(out description),
                new Row
                {
                    Along = Align.Centre, Gap = 16,
                    Children = [Design(wide, out currentDesign, out currentLevel), new Image(Icons.Right) { Size = new(26) },
                        Design(wide, out designOnNextlevel, out nextLevel)],
                },
                new Column { Gap = 5 }.As(out gridRequrement),
                new Bar { Height = 16, Colour = Tones.Progress }.As(out progressBar),
                Price(out _timeRequirements, out currencyImage, out _price),
                new Button { Name = "older upgrade", Height = 54, Style = Theme.Positive, Clicked = upgradeBuildingEvent }.As(out upgradeButton),
            ],
        };
        Children = [Body = new() { Dock = Dock.Fill, Gap = 9, Children = [Head(out title), Upgrade] }];
        EachFrame(Count);
    }

    Row Head(out Label title) => new()
    {
        Children =
        [
            new Label { Grow = 1, Height = 38, Fits = true, Overflow = Overflow.Run, Style = Theme.Heading }.As(out title),
            new Button
            {
                Name = "close building", Icon = Icons.Close, Style = Theme.Quiet.ForIcon with { IconSize = 18 },
                Size = new(44, 40), Sound = SoundType.GLOBAL_CLOSE_BUTTON_CLICK, Clicked = hidePanel,
            },
        ],
    };

    static Row Price(out Label time, out Image currency, out Label price) => new()
    {
        Gap = 8,
        Children = [new Label { Grow = 1, Height = 26, Fits = true, Overflow = Overflow.Run }.As(out time), new Image { Size = new(28) }.As(out currency),
            new Label { Style = Theme.Number }.As(out price)],
    };

    /// <summary>All below the title, and the part of it that is about the next level.</summary>
    protected Column Body { get; }
    protected Column Upgrade { get; }

    /// <summary>To which the panel belongs. What is told of others doesn't concern it.</summary>
    public CityConstructor.BuildingType buildingType { get; protected set; }
    protected int price { get; private set; }

    static Column Design(float wide, out Image picture, out Label level) => new()
    {
        Gap = 2, Align = Align.Centre,
        Children = [new Image { Size = new(wide, wide * 0.9f) }.As(out picture), new Label { Style = Theme.Small }.As(out level)],
    };

    public virtual void initializePanel(CityConstructor.BuildingType type, float currentBonus, float nextLevelBonus, int price,
        int currentLevel, float hardPps, BuildingUI.CurrentBuildingStatus status, Action onUpgrade)
    {
        (title.Key, description.Key) = (type.ToString(), $"older_about_{type}");
        this.price = price;
        _price.Text = $"{price}";
        hardCurrencyPPS = hardPps;
        this.onUpgrade = onUpgrade;
        this.currentLevel.Key = "older_level";
        this.currentLevel.Values = [currentLevel];
        nextLevel.Key = "older_next_level";
        nextLevel.Values = [currentLevel + 1];
        Building.Draw(currentDesign, type, currentLevel);
        Building.Draw(designOnNextlevel, type, currentLevel + 1);
        progressBar.SetActive(false);
        ends = null; // of the building that was shown before
        var isUpgrading = status == BuildingUI.CurrentBuildingStatus.upgrading;
        Cost(isUpgrading);
        if (!isUpgrading)
            Say("older_upgrade", status != BuildingUI.CurrentBuildingStatus.requestResponse);
    }

    public void refreshPanel(CityConstructor.BuildingType type, float currentBonus, float nextLevelBonus, int price, int currentLevel,
        BuildingUI.CurrentBuildingStatus status, Action onUpgrade)
    {
        if (type == buildingType)
            initializePanel(type, currentBonus, nextLevelBonus, price, currentLevel, 0, status, onUpgrade);
    }

    // ---- the button

    /// <param name="isFree">It waits for an answer otherwise.</param>
    void Say(string what, bool isFree = true) => (upgradeButton.Key, upgradeButton.IsUsable) = (isFree ? what : "older_wait", isFree);

    void Cost(bool isHard) => (this.isHard, currencyImage.Sprite) = (isHard, Pictures.Find(isHard ? "hard" : "soft"));

    public void upgradeBuildingEvent()
    {
        Say("", isFree: false);
        onUpgrade?.Invoke();
    }

    public void unfreazeButton() => Say("older_finish");

    public void setUpgrading(CityConstructor.BuildingType type, int time, int totalTime, float hardPriceFinishNow)
    {
        if (type != buildingType)
            return;
        Cost(isHard: true);
        unfreazeButton();
        progressBar.SetActive(true);
        hardCurrencyPPS = hardPriceFinishNow;
        this.totalTime = totalTime;
        ends = Clock.Real + time;
        shown = -1;
    }

    public void setFinishNowSucces(CityConstructor.BuildingType type) => resetAllButtonAndLabels(type);

    public void resetAllButtonAndLabels(CityConstructor.BuildingType type)
    {
        if (type != buildingType)
            return;
        ends = null;
        Tell(timeForNextUpgrade);
        progressBar.SetActive(false);
        Cost(isHard: false);
        Say("older_upgrade");
        _price.Text = $"{price}";
    }

    public void refreshNewPrice(CityConstructor.BuildingType type, int price, string time)
    {
        if (type == buildingType)
            _price.Text = $"{price}";
        Tell(timeForNextUpgrade = time);
    }

    void Tell(string time) => (_timeRequirements.Key, _timeRequirements.Values) = ("older_time", [time]);

    public virtual void hidePanel() => showHide(false);

    // ---- what must stand first

    public void refreshBuildingRequres(CityConstructor.BuildingType type)
    {
        if (type == buildingType)
            gridRequrement.Clear();
    }

    public void setBuildingRequrement(string type, int level, bool done)
    {
        gridRequrement.Put(new BuildingRequirementIndividual(type, level, done));
        _price.Text = $"{price}";
    }

    /// <summary>Counts the upgrade down, and what is left to pay for the rest of it.</summary>
    void Count()
    {
        if (ends is not { } end || (int)Math.Ceiling(end - Clock.Real) is var left && (left == shown || left < 0))
            return;
        shown = left;
        progressBar.Value = totalTime > 0 ? Math.Clamp(1 - left / totalTime, 0, 1) : 1;
        Tell(timeFormater.formatTime(left * TimeSpan.TicksPerSecond));
        if (isHard)
            _price.Text = $"{Price(left, hardCurrencyPPS)}";
    }

    /// <summary>What the rest of the time costs. Without a divisor it can't be told, and costs nothing.</summary>
    public static int Price(int seconds, float divisor) => divisor > 0 ? (int)MathF.Ceiling(seconds / divisor) : 0;
}
