using Ruckus.Engine;
using Status = Ruckus.Game.BuildingUI.CurrentBuildingStatus;

namespace Ruckus.Game;

/// <summary>
/// A building as the older town shows it. A tap opens its side panel, a long press tells what it is. It stands for the same building
/// as the newer view, whose requests it sends, but pays from the older header's purse.
/// </summary>
public abstract class Building : HeldHover
{
    static readonly TimeFormater timeFormater = new(TimeFormater.TimeFormat.shortFormat);

    readonly Image buildingDesign = new() { Size = new(130, 110) };
    readonly Image contructionsElements = new(Icons.Gear) { Size = new(40), Dock = Dock.TopRight, Tint = Theme.Rust };
    readonly Label name_level_label = new()
    {
        Height = 28, Width = 170, Align = Align.Centre, Fits = true, Overflow = Overflow.Run,
        Style = Theme.OnPaper with { Weight = Weight.Black },
    };
    readonly NumberLabel timerConstruction = new()
    {
        Height = 24, Style = Theme.OnPaper with { Size = 16 },
        Written = seconds => timeFormater.formatTime(seconds * TimeSpan.TicksPerSecond),
    };
    (int, Status) shown = (-1, default);

    // ---- set with the building
    public required Panel panel;
    public required CityConstructor.BuildingType buildingType;

    static CityConstructor City => CityConstructor.instance!;

    internal BuildingUI Model => field ??= City.findBuilding(buildingType.ToString())!;
    protected override float Patience => 1;

    protected override void Created()
    {
        base.Created();
        Element.Children =
        [
            new Column
            {
                Align = Align.Centre, Gap = 4, PassesPointer = true,
                Children = [buildingDesign, name_level_label, timerConstruction],
            },
            contructionsElements,
        ];
    }

    /// <summary>Two looks: before anything stands there, and after.</summary>
    internal static void Draw(Image picture, CityConstructor.BuildingType type, int level) =>
        (picture.Sprite, picture.IsGrey, picture.Alpha) = (Pictures.Find($"toy_{type}"), level == 0, level == 0 ? 0.6f : 1);

    protected override void Frame()
    {
        base.Frame();
        timerConstruction.Value = Model.SecondsLeft;
        contructionsElements.SetActive(Model.SecondsLeft > 0);
        if (shown != (Model.currentLevel, Model.status))
            Changed();
    }

    void Changed()
    {
        shown = (Model.currentLevel, Model.status);
        Draw(buildingDesign, buildingType, Model.currentLevel);
        name_level_label.Text = $"{Localization.Localize(buildingType.ToString())} ([014c76]{Model.currentLevel}[-])";
        if (Model.status is Status.built or Status.undeveloped)
            panel.setFinishNowSucces(buildingType);
        if (panel.buildingType == buildingType)
            TellPrice();
        panel.refreshPanel(buildingType, Model.improveParameter, Model.improveParameter, Model.priceForNextLevel_soft, Model.currentLevel,
            Model.status, setupBuildUpgrade);
        if (Model.status == Status.upgrading)
            CountDown();
        Require();
    }

    void TellPrice() =>
        panel.refreshNewPrice(buildingType, Model.priceForNextLevel_soft, timeFormater.formatTime(Model.upgradeTime * TimeSpan.TicksPerSecond));

    void CountDown() => panel.setUpgrading(buildingType, Model.SecondsLeft, Model.upgradeTime, Divisor);

    /// <summary>Never free because of a missing factor.</summary>
    float Divisor => Model.Info is { hardCurrenyPPS: > 0 and var factor } ? factor : 1;

    public override void ShowHover() => HoverDescriptionSystem.On(Element.Canvas!)
        .ShowDescription(Model.Hover, Element.ToScreen(Element.Area.Centre));

    protected override void Click() => showPanelForBuilding();

    public abstract void showPanelForBuilding();

    protected void Open()
    {
        if (!GameVars.IS_BUILIDNG_ENABLED)
            return;
        TellPrice();
        panel.initializePanel(buildingType, Model.improveParameter, Model.improveParameter, Model.priceForNextLevel_soft,
            Model.currentLevel, Divisor, Model.status, setupBuildUpgrade);
        panel.showHide(true);
        Require();
        if (Model.status == Status.upgrading)
            CountDown();
    }

    void Require()
    {
        panel.refreshBuildingRequres(buildingType);
        if (panel.buildingType == buildingType)
            foreach (var need in Model.Info?.requirements ?? [])
                panel.setBuildingRequrement(need.buidling, need.requirementLevel,
                    City.checkMinimumLevelBuilding(need.buidling, need.requirementLevel));
    }

    // ---- what the panel's button does

    static int Soft => AccountUser.instance.OrNull()?.Soft ?? 0;
    static int Hard => AccountUser.instance.OrNull()?.Hard ?? 0;

    public bool checkCurrencyStatus => Soft >= Model.priceForNextLevel_soft;

    /// <summary>Rounded down, so that a player who lacks less than one has enough.</summary>
    public bool checkHardCurrencyStatus => Hard >= Model.PriceToFinishNow;

    public void setupBuildUpgrade()
    {
        shown = (-1, default); // the button waits, also when the answer leaves everything as it was
        if (Model.status == Status.upgrading)
        {
            if (checkHardCurrencyStatus)
                Model.Request(model => City.finishNowBuilding(model, Element));
            else
            {
                BuildingUI.Tell("no_money");
                panel.unfreazeButton();
            }
        }
        else if (Model.minimumRequrementBuildings && City.isContractionEnabled && checkCurrencyStatus)
            Model.Request(model => City.upgradeBuildRequest(model, Element));
        else
        {
            panel.resetAllButtonAndLabels(buildingType);
            BuildingUI.Tell(!checkCurrencyStatus ? "no_money" : !Model.minimumRequrementBuildings ? "requirements" : "worker");
        }
    }
}

public sealed class BuildingArmor : Building
{
    public override void showPanelForBuilding() => Open();
}

public sealed class BuildingDamage : Building
{
    public override void showPanelForBuilding() => Open();
}

public sealed class BuildingSpeed : Building
{
    public override void showPanelForBuilding() => Open();
}

public sealed class BuildingBank : Building
{
    public override void showPanelForBuilding()
    {
        Log.Info("Click on building!");
        Open();
    }
}

public sealed class BuildingHealth : Building
{
    public override void showPanelForBuilding()
    {
        Log.Info($"Time[{buildingType}] {Model.upgradeTime}");
        Open();
    }
}
