using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A clan: its plate at the left, its members at the right. What may be done depends on the player's role in it.</summary>
public sealed class ClanPageUI : Row
{
    /// <summary>Room for what can be done with a member.</summary>
    const float deeds = 116;

    /// <summary>Seconds until the plate can be seen, and then the members.</summary>
    const float fade = 0.67f;

    static readonly Surface plate = Theme.Panel with { Fill = 0x3E8F88, FillBelow = 0x2A4F78, Edge = 0x7AD0C4, Lip = 0x18304C, LipHeight = 6 };
    static readonly Surface owners = Theme.DarkCard with { Fill = 0x7A6230, FillBelow = 0x5A4520 }, guests = Theme.DarkCard with { Fill = 0x6E4A86, FillBelow = 0x523466 };
    static readonly Dictionary<ClanMemberStatus, Colour> colours = new()
    {
        [ClanMemberStatus.owner] = 0xFFD36E, [ClanMemberStatus.admin] = 0x8CC8FF, [ClanMemberStatus.vip] = 0xE8A0F0, [ClanMemberStatus.member] = 0xB9B2D0,
    };

    readonly ClanInfo clan;
    readonly bool isOwn;
    readonly Column head;
    readonly Scroll members;

    /// <summary>What the clan says of itself, and what the player can do here.</summary>
    readonly Column foot;

    /// <summary>Players who would like to join, and the badge that counts them.</summary>
    int requests;
    NewsBadge? asking;

    public ClanPageUI(ClanInfo clan, bool isOwn)
    {
        this.clan = clan;
        this.isOwn = isOwn;
        Gap = 20;
        Align = Align.Stretch;
        Children =
        [
            new Column
            {
                Width = 300, Padding = (20, 16, 20, 18), Gap = 12, Align = Align.Stretch, Back = plate,
                Children =
                [
                    new Label(clan.clanName)
                    {
                        HasTags = false, Height = 44, Align = Align.Centre, Fits = true, Overflow = Overflow.Run,
                        Style = Theme.Title with { Size = 32, Upper = isOwn }
                    },
                    Leader(clan, isOwn),
                    new Element
                    {
                        Grow = 1, Margin = (-20, 0), Clips = true,
                        Children =
                        [
                            new Rays { Size = new(420), Colour = Colour.White.With(0.3f) },
                            new Image(Pictures.Find("toy_clanBuilding")) { Dock = Dock.Fill, Margin = 6, PassesPointer = true }
                        ],
                    },
                    Standing(clan),
                    new Column { Gap = 12, Align = Align.Stretch }.As(out foot),
                ],
            }.As(out head),
            new Scroll
            {
                Name = "members", Grow = 1,
                Content = new Column { Gap = 9, Padding = (2, 2, 20, 24), Align = Align.Stretch, Children = [.. clan.users.Select(Member), .. IsAlone ? [HowOthersCome()] : (Element[])[]] }
            }.As(out members),
        ];
        ShowDescription();
    }

    /// <summary>First the plate, then the members.</summary>
    internal void Appear()
    {
        (head.Alpha, members.Alpha) = (0, 0);
        head.AlphaTo(1, fade, done: () => members.AlphaTo(1, fade));
    }

    /// <summary>Just founded: nobody else knows of it yet.</summary>
    bool IsAlone => isOwn && clan.users.Count == 1;

    static Column HowOthersCome() => new()
    {
        Margin = (0, 24), Gap = 2, Align = Align.Centre,
        Children =
        [
            new Element
            {
                Back = Theme.Popup, Padding = (20, 12),
                Children = [new Label { Key = "clan_alone", Values = [Localization.Localize("clan_asking")], MaxSize = new(520, 140), Align = Align.Centre, Style = Theme.Heading with { Size = 20 } }],
            },
            new Image(Pictures.Find("left_fisherman_skin_0")) { Size = new(300) },
        ],
    };

    static Label Leader(ClanInfo clan, bool isOwn) => new()
    {
        Key = "clan_leader", Values = [clan.leader], HasTags = false, Height = 24, Align = Align.Centre, Fits = true, Overflow = Overflow.Run,
        Style = Theme.Body with { Size = 17, Upper = isOwn }
    };

    /// <summary>Its points, and how many are in it.</summary>
    static Row Standing(ClanInfo clan) => new()
    {
        Along = Align.Centre, Gap = 16,
        Children =
        [
            new Image(Icons.Medal) { Size = new(30) }, new Label(Localization.Number(clan.Points)) { Style = Theme.Number with { Size = 24 } },
            new Image(Icons.Friends) { Size = new(28) }, new Label($"{clan.countNumbers}") { Style = Theme.Number with { Size = 24 } },
        ],
    };

    void ShowDescription() => foot.Children =
    [
        new Scroll
        {
            Name = "description", Height = 74, Content = new Label(clan.descriptions) { HasTags = false, Width = 232, Align = Align.Centre, Style = Theme.Body with { Size = 17 } },
        },
        .. isOwn ? OwnButtons() : [],
    ];

    /// <summary>The player is at a description that isn't saved yet.</summary>
    internal bool IsBeingWritten => foot.Below<InputField>().Any();

    /// <summary>Leaders answer who would like to join. All else on this page is the owner's.</summary>
    bool Admits => isOwn && clan.OwnRole.Admits();
    bool Owns => isOwn && clan.OwnRole == ClanMemberStatus.owner;

    [Page("Another clan")]
    static Element Example() => new()
    {
        Dock = Dock.Fill,
        Children =
        [
            Sheet(new()
            {
                clanName = "Duck Patrol", leader = "Zed", descriptions = "Quack.", countNumbers = 2, goldCup = 1, bronzeCup = 8,
                users = [new() { name = "Zed", playerID = 2, status = "owner", goldCup = 1 }, new() { name = "Pia", playerID = 3, status = "member", bronzeCup = 8 }],
            }),
        ],
    };

    /// <summary>Somebody else's clan, with a way to ask for a place.</summary>
    public static Sheet Sheet(ClanInfo clan)
    {
        var ask = new Button
        {
            Name = "join", Key = "clan_join", MinSize = new(200, 60), Style = Theme.Positive,
            IsActive = AccountUserLoginData.IfAny is { _clanID: "" }
        };
        ask.Clicked = () => Join(clan.clanName, ask);
        var facts = new Column
        {
            Gap = 10, Align = Align.Stretch,
            Children =
            [
                new Scroll
                {
                    Height = 50, IsActive = clan.descriptions != "", Content = new Label(clan.descriptions) { HasTags = false, Width = 530, Style = Theme.Body with { Size = 17 } },
                },
                new Scroll
                {
                    Height = 300,
                    Content = new Column { Gap = 8, Padding = (0, 0, 16, 0), Align = Align.Stretch, Children = [.. clan.users.Select((member, place) => Plain(member, place + 1))] }
                },
            ],
        };
        return new Sheet("clan", new Stand("toy_clanBuilding", 0x3F9C93, new Label(clan.clanName)
        {
            HasTags = false, MaxSize = new(250, 36), Fits = true, Overflow = Overflow.Run, Style = Theme.Heading
        }, Leader(clan, isOwn: false), Standing(clan)), facts, null, ask);
    }

    /// <summary>The clan's leaders are asked, or the player reads why not.</summary>
    static void Join(string clan, Button ask)
    {
        ask.IsUsable = false;
        PHPCommunicator.Send(new JoinClan { clanName = clan }, reply =>
        {
            if (ask == null)
                return;
            // Anything else is no answer of the clans, and a box has told of it.
            var answer = reply.StartsWith("[{\"success\"", StringComparison.Ordinal) ? CityConstructor.parseJSON(reply)[0] : null;
            var isAsked = answer?["success"] == "true";
            ask.IsUsable = !isAsked;
            if (isAsked)
                MessageBox.Show(MessageBox.Type.Info, Localization.Localize("clan_asked_title"), Localization.Localize("clan_asked"));
            else if (answer is not null)
                Hints.Tell(ask, answer["message"]);
        });
    }

    Element[] OwnButtons()
    {
        asking = new(requests);
        var leave = new Button { Name = "leave clan", Key = "clan_leave", Height = 50, Style = Theme.Danger, Clicked = Leave };
        return Admits
            ?
            [
                new Button
                {
                    Name = "who asks", Key = "clan_asking", Height = 46, Style = Theme.Cool, Children = [asking],
                    Clicked = () => GuiOrganize.instance.OrNull()?.NotificationsCity.ShowClanRequests()
                },
                new Button { Name = "describe", Key = "clan_describe", Height = 46, Style = Theme.Cool, Clicked = Describe, IsActive = Owns }, leave
            ]
            : [leave];
    }

    /// <summary>Asks the services who would like to join.</summary>
    internal void CountRequests()
    {
        if (Admits)
            PHPCommunicator.Read(new OpenRequests(), open =>
            {
                requests = open.Count(request => request.IsForClan);
                if (asking != null)
                    asking.Count = requests;
            }, isQuiet: true);
    }

    void Leave() => MessageBox.Show(MessageBox.Type.Answer, clan.clanName, Localization.Localize(clan.users.Count > 1 ? "clan_leave_question" : "clan_end_question"), yes =>
    {
        if (yes)
            Remove(GameVars.playerID);
    });

    void Remove(int player) => PHPCommunicator.Send(new LeaveClan { memberPlayerID = player, clanName = clan.clanName }, reply =>
    {
        if (reply == "" && player == GameVars.playerID)
        {
            AccountUserLoginData.Instance._clanID = "";
            SoundManager.PlaySound(SoundType.TEAM_BATTLE_CLICK_LEAVE);
        }
        Renew();
    }, (_, _) => Renew()); // without an answer he may still be in it

    static void Renew() => GuiOrganize.instance.OrNull()?.Panel<ClanPanelUI>().Renew();

    /// <summary>The text becomes a field on the plate.</summary>
    void Describe()
    {
        var field = new InputField { Name = "description", Height = 50, Limit = Limits.ClanDescription, Text = clan.descriptions };
        var save = new Button { Name = "save description", Key = "clan_save", Height = 46, Style = Theme.Positive };
        save.Clicked = Save;
        field.Submitted = _ => Save();
        foot.Children =
        [
            field, save, new Button { Name = "keep description", Key = "CANCEL", Height = 46, Style = Theme.Quiet, Clicked = Keep }
        ];
        field.Focus();

        void Save() => Deal.Make(new DescribeClan { clanName = clan.clanName, newDescription = field.Text }, 0,
            UICoinHandler.CurrencyType.soft, save, _ => Renew());

        void Keep()
        {
            ShowDescription();
            Renew(); // what has changed meanwhile has waited
        }
    }

    /// <summary>The owner and guests of honour have a card of their own; of all others every second one has any.</summary>
    static PersonRow Plain(ClanInfo.Member member, int place, params Element[] rest)
    {
        var isSelf = member.playerID == GameVars.playerID;
        var row = new PersonRow(member.avatar, 0, member.name,
            isSelf ? new Label { Key = $"clan_{member.Role}", Style = Theme.OnPaper with { Size = 16 } } : PersonRow.State($"clan_{member.Role}", colours[member.Role]),
            isSelf,
        [
            new Row
            {
                Width = 84, Gap = 6,
                Children = [new Image(Icons.Medal) { Size = new(26) }, new Label(Localization.Number(member.Points)) { Style = isSelf ? Theme.OnPaper : Theme.Number }]
            },
            .. rest,
        ]) { Clicked = () => UserProfile.Open(member.playerID) };
        row.Put(new Label($"{place}") { Width = 30, Align = Align.Centre, Style = isSelf ? Theme.OnPaper : Theme.Number }, order: 0);
        if (!isSelf)
            row.Back = member.Role switch
            {
                ClanMemberStatus.owner => owners, ClanMemberStatus.vip => guests, _ => place % 2 == 0 ? Theme.DarkCard : null
            };
        return row;
    }

    PersonRow Member(ClanInfo.Member member, int number)
    {
        var place = number + 1;
        if (!Owns || member.Role == ClanMemberStatus.owner)
            return Owns ? Plain(member, place, new Element { Width = deeds }) : Plain(member, place); // trophies stand in one line
        var role = new Button
        {
            Name = $"role of {member.name}", Icon = Icons.Star, Size = new(52, 46), Style = Theme.Quiet.ForIcon with { IconSize = 22 }
        }.Explained("clan_change_role");
        role.Clicked = () => ClanMemberAdministration.Open(this, clan.OwnRole, member, Renew);
        var remove = new Button
        {
            Name = $"remove {member.name}", Icon = Icons.Bin, Size = new(52, 46), Style = Theme.Quiet.ForIcon with { IconSize = 22 },
            Clicked = () => MessageBox.Show(MessageBox.Type.Answer, member.name, Localization.Localize("clan_remove_question"), yes =>
            {
                if (yes && this != null)
                    Remove(member.playerID);
            }),
        }.Explained("clan_remove");
        return Plain(member, place, new Row { Width = deeds, Gap = 12, Along = Align.End, Children = [role, remove] });
    }
}
