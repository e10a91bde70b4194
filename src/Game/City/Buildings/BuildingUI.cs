using Ruckus.Engine;
using CurrencyType = Ruckus.Game.UICoinHandler.CurrencyType;

namespace Ruckus.Game;

/// <summary>One building of the player: how far it is, what the next level takes, and what he can do about it.</summary>
public sealed class BuildingUI(CityConstructor cityConstructor, CityConstructor.BuildingType buildingType)
{
    public enum CurrentBuildingStatus { undeveloped, built, upgrading, requestResponse }

    /// <summary>Factors come rounded.</summary>
    const double hair = 0.001;

    /// <summary>To which it returns when the backend refuses.</summary>
    CurrentBuildingStatus before;

    public CityConstructor.BuildingType buildingType { get; } = buildingType;

    /// <summary>Null until the account has told.</summary>
    public CityBuildingInfo? Info { get; private set; }
    public CurrentBuildingStatus status { get; private set; }

    public int currentLevel => Info?.currentLevel ?? 0;
    public int priceForNextLevel_soft => Info?.price ?? 0;
    public int upgradeTime => Info?.upgradeTime ?? 0;
    public float improveParameter => Info?.bonus ?? 0;
    public int SecondsLeft => Info?.SecondsLeft ?? 0;

    /// <summary>For whoever holds it.</summary>
    internal string Hover => $"{Localization.Localize(buildingType.ToString())}    {currentLevel}";

    /// <summary>To have it at once: only for whole parts of the time. Never free because of a missing factor.</summary>
    public int PriceToFinishNow => (int)(SecondsLeft / (Info is { hardCurrenyPPS: > 0 } info ? info.hardCurrenyPPS : 1d) + hair);

    /// <summary>Nothing can be raised any higher.</summary>
    public bool IsAtTop => Info is { upgradeTime: 0 };

    /// <summary>The player could begin at once.</summary>
    internal bool CanBeRaised => Info is not null && !IsAtTop && cityConstructor.isContractionEnabled && minimumRequrementBuildings && checkCurrencyStatus;

    public void setParameters(CityBuildingInfo info)
    {
        Info = info;
        status = Enum.TryParse<CurrentBuildingStatus>(info.status, out var known) ? known : info.currentLevel > 0
            ? CurrentBuildingStatus.built : CurrentBuildingStatus.undeveloped;
    }

    public bool minimumRequrementBuildings =>
        Info?.requirements.All(need => cityConstructor.checkMinimumLevelBuilding(need.buidling, need.requirementLevel)) ?? false;
    public bool checkCurrencyStatus => AccountUserLoginData.Instance.Purse(CurrencyType.soft) >= priceForNextLevel_soft;
    public bool checkHardCurrencyStatus => AccountUserLoginData.Instance.Purse(CurrencyType.hard) >= PriceToFinishNow;

    /// <summary>The way on: begins the next level, or buys the rest of the time.</summary>
    /// <param name="by">What the player has pressed for it.</param>
    public void setupBuildUpgrade(Element by)
    {
        if (status == CurrentBuildingStatus.requestResponse)
            return;
        if (status == CurrentBuildingStatus.upgrading)
        {
            if (!checkHardCurrencyStatus)
                Tell("no_hard");
            else
                Request(building => cityConstructor.finishNowBuilding(building, by));
        }
        else if (!checkCurrencyStatus)
            Tell("no_money");
        else if (!minimumRequrementBuildings)
            Tell("requirements");
        else if (!cityConstructor.isContractionEnabled)
            Tell("worker");
        else
            Request(building => cityConstructor.upgradeBuildRequest(building, by));
    }

    internal static void Tell(string what) =>
        MessageBox.Show(MessageBox.Type.Info, Localization.Localize($"city_{what}_title"), Localization.Localize($"city_{what}"));

    internal void finishBuildingConstruction() => Request(cityConstructor.finishinfBuilding);

    internal void Request(Action<BuildingUI> send)
    {
        (before, status) = (status, CurrentBuildingStatus.requestResponse);
        send(this);
    }

    internal void Answered() => status = before;

    internal void startBulidingUpgrade(int seconds)
    {
        SoundManager.PlayOneOf("ui_hammer");
        Info!.OnBuildingUpgrade(seconds);
        status = CurrentBuildingStatus.upgrading;
    }
}
