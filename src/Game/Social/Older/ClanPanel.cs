using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The earlier clan building: the members of the own clan and what their leaders may do; or a form to found one.</summary>
public sealed class ClanPanel : ExtraPanel
{
    const string noClan = "no_clan";

    readonly InputField clanNameInput;
    readonly Column createClanOrJoinPanel;
    readonly Row buttons;

    /// <summary>The clan that is shown.</summary>
    string shownClan = "";

    public ClanPanel() : base("older clan", CityConstructor.BuildingType.clanBuilding)
    {
        Grid.Parent!.Put(new Column
        {
            Dock = Dock.Centre, Width = 320, Gap = 10, Align = Align.Stretch, IsActive = false, Children =
            [
                new InputField { Name = "older clan name", HintKey = "clan_search", Height = 48, Limit = Limits.ClanName.Most }.As(out clanNameInput),
                new Button { Name = "older found", Key = "clan_found", Height = 50, Style = Theme.Positive, Clicked = createNewClan },
                new Button { Name = "older ask", Key = "clan_join", Height = 50, Style = Theme.Cool, Clicked = joinClanRequest },
            ],
        }.As(out createClanOrJoinPanel));
        Grid.Parent.Parent!.Put(new Row { Gap = 8, Along = Align.Centre }.As(out buttons));
        EachFrame(() =>
        {
            if (IsSeen && isFuncionalityAlredyShowen && Input.WentDown(Key.Space) && !clanNameInput.HasFocus)
                refreshClanPanel();
        });
    }

    static string OwnClan => AccountUserLoginData.IfAny?._clanID ?? "";

    public override void showFunctionality()
    {
        isFuncionalityAlredyShowen = true;
        refreshClanPanel();
    }

    void refreshClanPanel() => PHPCommunicator.SendForm("checkClanStatus", new() { ["player_ID"] = GameVars.playerID }, reply =>
    {
        if (this == null)
            return;
        AccountUserLoginData.Instance._clanID = reply == noClan ? "" : reply; // the other pages go by it
        createClanOrJoinPanel.SetActive(reply == noClan);
        if (reply != noClan)
            readClanParameters(reply);
        else
            ShowButtons(isMember: false, isLeader: false);
    }, (_, _) => isFuncionalityAlredyShowen = false); // it is asked again with the next look

    void readClanParameters(string clan) =>
        PHPCommunicator.SendForm("getMyClanReview", new() { ["clanName"] = clan, ["player_ID"] = GameVars.playerID }, reply =>
    {
        if (this == null || !reply.StartsWith("[{", StringComparison.Ordinal))
            return;
        var own = CityConstructor.parseJSON(reply)[0]!;
        Show(clan, Enum.TryParse<ClanMemberStatus>(own["status"], out var known) ? known : ClanMemberStatus.member,
            CityConstructor.requireBuilding(own["users"]).Select(ReadMember));
    });

    /// <summary>A clan for the gallery.</summary>
    internal void ShowExample()
    {
        isFuncionalityAlredyShowen = true;
        Show("Löwenherz", ClanMemberStatus.owner,
        [
            new() { name = "Nana Knuckles", playerID = GameVars.playerID, status = "owner", avatar = "avatar_3", bronzeCup = 20 },
            new() { name = "Zed", playerID = 2, status = "admin", avatar = "avatar_7", goldCup = 4 },
            new() { name = "Pia", playerID = 3, status = "member", avatar = "avatar_12" },
        ]);
    }

    void Show(string clan, ClanMemberStatus role, IEnumerable<ClanInfo.Member> members)
    {
        shownClan = clan;
        NameIt();
        Grid.Fill(members.Index(), one => addMemberToList(one.Item, role, one.Index + 1));
        ShowButtons(isMember: true, isLeader: role.Describes());
    }

    public override void initializePanel(CityConstructor.BuildingType type, float currentBonus, float nextLevelBonus, int price,
        int currentLevel, float hardPps, BuildingUI.CurrentBuildingStatus status, Action onUpgrade)
    {
        base.initializePanel(type, currentBonus, nextLevelBonus, price, currentLevel, hardPps, status, onUpgrade);
        NameIt();
    }

    void NameIt()
    {
        var title = Below<Label>().First();
        if (shownClan != "")
            (title.Key, title.Text) = (null, string.Format(Localization.Localize("older_clan_building"), shownClan));
    }

    void ShowButtons(bool isMember, bool isLeader)
    {
        if (!isMember)
        {
            Grid.Fill(Array.Empty<string>(), _ => new Row());
            shownClan = "";
        }
        buttons.Children =
        [
            Small("older more clans", "older_clans", () => Open(new ClanLeaderboards())),
            .. isMember ? (Element[])
            [
                isLeader ? Small("older moderate", "older_moderate", () => Open(new ClanPagePanelEdit())) : Small("older page", "older_clan_page", showClanPage),
                Small("older leave", "clan_leave", leaveClan),
            ] : [],
        ];
    }

    static Button Small(string name, string key, Action clicked) => new()
    {
        Name = name, Key = key, Size = new(108, 44), Style = Theme.Quiet with
        {
            Text = Theme.Quiet.Text with { Size = 14 }, Padding = (5, 4)
        }, Clicked = clicked,
    };

    void Open(OlderPage page) => Canvas!.Put(page).showHide(true);
    void showClanPage() => OlderPage.Over(Canvas!, new ClanPagePanel()).setClanPage(OwnClan);

    static ClanInfo.Member ReadMember(Dictionary<string, string> member) => new()
    {
        name = member["name"], status = member["status"], playerID = int.Parse(member["playerID"]), avatar = $"avatar_{int.Parse(member["playerID"]) % 30 + 1}",
        goldCup = int.Parse(member["goldCup"]), silverCup = int.Parse(member["silverCup"]), bronzeCup = int.Parse(member["bronzeCup"]),
    };

    /// <summary>Leaders give roles below their own, and take members out.</summary>
    PersonRow addMemberToList(ClanInfo.Member member, ClanMemberStatus own, int counter)
    {
        var isOwn = member.playerID == GameVars.playerID;
        var canModerate = !isOwn && own.Leads(member.Role);
        return new(member.avatar, 0, $"{counter}. {member.name}", new Row
        {
            Gap = 6, Children =
            [
                new Label { Key = $"clan_{member.Role}", Style = isOwn ? Theme.OnPaper with { Size = 15 } : Theme.Small },
                new Image(Icons.Trophy) { Size = new(16) }, new Label($"{member.Points}") { Style = isOwn ? Theme.OnPaper with { Size = 15 } : Theme.Small },
            ],
        }, isOwn, rest: canModerate
            ?
            [
                Small($"moderate {member.name}", Icons.Star, () => ClanMemberAdministration.Open(this, own, member, refreshClanPanel)),
                Small($"remove {member.name}", Icons.Bin, () => removePlayerFromClan(member.playerID, member.name)),
            ]
            : []);

        static Button Small(string name, Icon icon, Action clicked) => new()
        {
            Name = name, Icon = icon, Size = new(46, 42), Style = Theme.Quiet.ForIcon with { IconSize = 20 }, Clicked = clicked
        };
    }

    void removePlayerFromClan(int id, string name) => Say(MessageBox.Type.Answer, "older_remove_player",
        string.Format(Localization.Localize("older_remove_sure"), name), yes =>
        {
            if (yes)
                Leave(id);
        });

    void leaveClan() => Say(MessageBox.Type.Answer, "older_leave_clan", Localization.Localize("older_leave_clan_sure"), yes =>
    {
        if (yes)
            Leave(GameVars.playerID);
    });

    static void Say(MessageBox.Type kind, string title, string message, Action<bool>? answered = null) =>
        MessageBox.Show(kind, Localization.Localize(title), message, answered);

    void Leave(int member) => PHPCommunicator.SendForm("leaveClan", new()
    {
        ["securityPlayerID"] = GameVars.playerID, ["memberPlayerID"] = member, ["clanName"] = OwnClan,
    }, _ => refreshClanPanel());

    /// <summary>Signs and short names never reach the services; the name goes there as it was typed.</summary>
    void createNewClan()
    {
        var name = clanNameInput.Text.Trim();
        if (name.Length < Limits.ClanName.Fewest)
            Say(MessageBox.Type.Info, "older_short_clan_title", Localization.Localize("older_short_clan"));
        else if (!RestrictParameters.checkIsStringCorrect(name))
            Say(MessageBox.Type.Info, "older_signs_title", Localization.Localize("older_signs"));
        else
            Ask("createNewClan", answer =>
            {
                if (answer["success"] == "true")
                    refreshClanPanel();
                else
                    Say(MessageBox.Type.Info, "older_error", Localization.Localize(answer["message"]));
            });
    }

    /// <summary>To the clan of this name. What comes of it is told by the clan.</summary>
    void joinClanRequest() => Ask("joinClan", answer =>
    {
        if (answer["success"] == "true")
            Say(MessageBox.Type.Info, "older_clan_request", Localization.Localize("older_clan_requested"));
        else
            Log.Info($"Message: {answer["message"]}");
    });

    void Ask(string request, Action<Dictionary<string, string>> answered)
    {
        Say(MessageBox.Type.Wait, "older_clan_creating", Localization.Localize("older_working"));
        PHPCommunicator.SendForm(request, new() { ["player_ID"] = GameVars.playerID, ["clanName"] = clanNameInput.Text }, reply =>
        {
            MessageBox.ForceHide();
            if (this != null && reply.StartsWith("[{", StringComparison.Ordinal))
                answered(CityConstructor.parseJSON(reply)[0]!);
        }, (_, _) => MessageBox.ForceHide());
    }
}
