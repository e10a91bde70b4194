using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>For buildings that have a use of their own as well, on a second tab. It can be used once the building stands.</summary>
public abstract class ExtraPanel : Panel
{
    readonly Label undevelopedMessages;
    readonly Column use;
    BuildingUI.CurrentBuildingStatus buildingStatus;
    int level;

    protected ExtraPanel(string name, CityConstructor.BuildingType type) : base(name, 100)
    {
        buildingType = type;
        ButtonForTab[] tabs = [Tab("older_upgrade"), Tab("older_more")];
        var bar = Body.Put(new Row { Gap = 8, Children = tabs }, order: 1);
        Body.Put(new Column
        {
            Grow = 1, Gap = 9, IsActive = false,
            Children =
            [
                new Element
                {
                    Height = 260,
                    Children =
                    [
                        new RecyclerList { Dock = Dock.Fill }.As(out var grid),
                        new Label
                        {
                            Key = "older_undeveloped", Dock = Dock.Centre, Width = 300, Align = Align.Centre,
                        }.As(out undevelopedMessages),
                    ],
                },
                new Button
                {
                    Name = "invite", Key = "older_invite", Icon = Icons.Plus, Height = 50, Style = Theme.Cool,
                    Clicked = inviteMoreFriend,
                },
            ],
        }.As(out use));
        (Grid, panelTabs) = (grid, bar.Add(new TabButtonsManager { buttons = tabs }));
        Grid.SetupEelementSize(PersonRow.Tall + 8);
        panelTabs.RegisterActions(() => ShowTab(false), () => ShowTab(true));
    }

    readonly TabButtonsManager panelTabs;

    /// <summary>People, whatever the building has to do with them.</summary>
    protected RecyclerList Grid { get; }

    /// <summary>Loaded once, and never again.</summary>
    protected bool isFuncionalityAlredyShowen { get; set; }

    public bool isFuncionalityNowEnabled =>
        buildingStatus == BuildingUI.CurrentBuildingStatus.built || buildingStatus == BuildingUI.CurrentBuildingStatus.upgrading && level >= 2;

    static ButtonForTab Tab(string key) => new()
    {
        Name = $"tab {key}", Key = key, Grow = 1, Height = 44, Style = Theme.Quiet, enableAnimation = true,
    };

    public override void initializePanel(CityConstructor.BuildingType type, float currentBonus, float nextLevelBonus, int price,
        int currentLevel, float hardPps, BuildingUI.CurrentBuildingStatus status, Action onUpgrade)
    {
        base.initializePanel(type, currentBonus, nextLevelBonus, price, currentLevel, hardPps, status, onUpgrade);
        (buildingStatus, level) = (status, currentLevel);
        if (isFuncionalityNowEnabled)
            setPanelForFuncionalityEnabled();
        if (use.IsActiveInScene)
            Load();
    }

    public override void showHide(bool show)
    {
        base.showHide(show);
        if (!show)
            return;
        panelTabs.SelectTab(0);
        Load();
    }

    /// <summary>Asks as long as nobody has answered.</summary>
    void Load()
    {
        if (isFuncionalityNowEnabled && !isFuncionalityAlredyShowen)
            showFunctionality();
    }

    protected void ShowTab(bool isInfo)
    {
        Upgrade.SetActive(!isInfo);
        use.SetActive(isInfo);
        if (isInfo)
            Load();
    }

    public virtual void setPanelForFuncionalityEnabled() => undevelopedMessages.SetActive(false);

    /// <summary>Fills the second tab.</summary>
    public virtual void showFunctionality() { }

    /// <summary>Key of what is written to those who are invited.</summary>
    protected virtual string Invitation => "older_invite_friend";

    /// <summary>A desktop has no list of people to invite: the invitation is in the clipboard, and nobody's name comes back.</summary>
    void inviteMoreFriend()
    {
        NativeShareController.InviteFriends(Invitation);
        Log.Info("Nobody invited");
    }
}
