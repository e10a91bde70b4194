using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A player as others see him: how far he has come, whom he plays, what he has achieved. One's own profile can be changed from here.</summary>
public static class UserProfile
{
    const int allHeroes = 15, mostHeroes = 4;

    static readonly Colour stone = 0x3F9C93;

    [Page("User profile")]
    static Element Example() => new()
    {
        Dock = Dock.Fill,
        Children =
        [
            Make(new()
            {
                userID = 7, nickname = "Wolfgang Mammutmeier", account_level = 42, account_xp = 4000, ranking = 0.04f, win_rate = 0.57f, hero_own = 14,
                    avatar_id = "avatar_3",
                league_level = 5, league_points = 530, clan_name = "Löwenherz", country_code = "DE",
                most_played =
                [
                    new() { hero_id = "grandma", win_rate = 1, total_plays = 1284 }, new() { hero_id = "chimney", win_rate = 0.5f, total_plays = 931 },
                    new() { hero_id = "fisherman", win_rate = 0.44f, total_plays = 512 }, new() { hero_id = "invalidos", win_rate = 0.6f, total_plays = 84 },
                ],
                achievements = [new() { achievement_id = "towers", star_count = 3, max_stars = 5 }, new() { achievement_id = "friends", max_stars = 3 }],
            }),
        ],
    };

    public static void Open(int player)
    {
        if (GuiOrganize.instance.OrNull() is not { } town || player <= 0)
            return;
        SoundManager.PlaySound(SoundType.GLOBAL_BUTTON_CLICK);
        var facts = new Awaited { Size = new(540, 330) };
        var waiting = town.Put(new Sheet("profile_of", new Stand(null, stone), facts));
        Ask();

        void Ask() => PHPCommunicator.Read(new ReadProfile { userID = player }, profile =>
        {
            if (waiting == null || !waiting.isDisplayed)
                return;
            waiting.Destroy();
            town.Put(Make(profile));
        }, (_, _) =>
        {
            if (waiting != null)
                facts.Fail(Ask);
        }, isQuiet: true);
    }

    static Sheet Make(PlayerProfileData data)
    {
        var isMine = data.userID == GameVars.playerID;
        var face = FacePicture.Of(data.avatar_id);
        var stand = new Stand(null, stone, new FacePicture(face, data.account_level, 150), new Label(data.nickname)
        {
            HasTags = false, MaxSize = new(250, 34), Fits = true, Overflow = Overflow.Run, Style = Theme.Heading with { Size = 25 },
        }, LevelBar(data), new Row
        {
            Gap = 9,
            Children =
            [
                new CountryFlag(data.country_code, 34) { IsActive = data.country_code != "" },
                new Label(data.HasClan ? data.clan_name : "") { HasTags = false, Style = Theme.Body with { Size = 16 } },
            ],
        });
        var (facts, history, achieved) = (FactsOf(data), new MatchHistory { IsActive = false }, new AchivementProfile { IsActive = false });
        var matches = new Button { Name = "last matches", Icon = Icons.Sword, Size = new(62, 60), Style = Theme.Quiet.ForIcon with { IconSize = 30 } };
        matches.Clicked = () => Turn(history, () => history.Read(data.userID));
        return new Sheet(isMine ? "profile_own" : "profile_of", stand, new Column { Align = Align.Stretch, Children = [facts, history, achieved] }, null,
            [matches.Explained("profile_matches"), .. isMine ? Own() : Others(data, () => Turn(achieved, () => achieved.ReadAchievements(data.userID)))]);

        // The same button leads back to the facts.
        void Turn(Element page, Action read)
        {
            var isNew = !page.IsActive;
            foreach (var one in (Element[])[facts, history, achieved])
                one.SetActive(one == (isNew ? page : facts));
            if (isNew)
                read();
        }
    }

    /// <summary>From this level to the next one; full at the last.</summary>
    static GainBar LevelBar(PlayerProfileData data)
    {
        var (from, to) = (AccountLevels.GetCurrentLevelXP(data.account_level), AccountLevels.GetCurrentLevelXP(data.account_level + 1));
        return to > from ? new(Math.Max(0, data.account_xp - from), to - from) { Width = 180 } : new(1, 1, Localization.Number(data.account_xp)) { Width = 180 };
    }

    static Column FactsOf(PlayerProfileData data)
    {
        var league = Math.Max(0, data.league_level - 1);
        MessageBallonController? balloon = null;
        return new()
        {
            Gap = 12,
            Children =
            [
                new Row
                {
                    Gap = 10,
                    Children =
                    [
                        new Image(Pictures.Find($"toy_league_{league + 1}")) { Size = new(54) },
                        new Column
                        {
                            Grow = 1, Gap = 3,
                            Children =
                            [
                                new Label($"{Localization.Localize("arena_label")} {league + 1}: {Localization.Localize($"arenaName{league + 1}")}")
                                {
                                    Height = 24, Fits = true, Overflow = Overflow.Run, Style = Theme.Body with { Weight = Weight.Black },
                                },
                                new GainBar(new LeagueTrophyModel(league).ProgressOf(data.league_points), 1,
                                    LeagueUtils.WayOf(data.league_points, league)) { Colour = Theme.Gold },
                            ],
                        },
                    ],
                },
                new Row
                {
                    Gap = 10, Align = Align.Start, Children =
                    [
                        new Column
                        {
                            Grow = 1, Gap = 14, Children =
                            [
                                new Row
                                {
                                    Gap = 18,
                                    Children =
                                    [
                                        Figure("profile_wins", $"{Percent(data.win_rate)}%"), Figure("profile_rank", $"{Math.Max(1, Percent(data.ranking))}%"),
                                            Figure("profile_heroes", $"{data.hero_own} / {allHeroes}"),
                                    ],
                                },
                                new Row { Gap = 1, Align = Align.Start, IsActive = data.most_played.Count > 0, Children = [.. data.most_played.Take(mostHeroes).Select(Hero)] },
                            ],
                        },
                        new Scroll
                        {
                            Name = "medals", Width = 208, Height = 238,
                            Content = new Grid { Columns = 2, Gap = 8, Children = [.. data.achievements.Select(one => Medal(one, Describe))] },
                        },
                    ],
                },
            ],
        };

        void Describe(Element medal, string achievement)
        {
            balloon = balloon.OrNull() ?? medal.Canvas!.Put(new MessageBallonController());
            balloon.ShowMessage(medal, AngleDegrees.Up, Localization.Localize($"{achievement}Name"),
                Localization.Localize($"{achievement}Description").Replace(": {0}", ""), 6);
        }
    }

    static int Percent(float part) => (int)MathF.Round(part * 100);

    static Column Figure(string key, string value) => new()
    {
        Gap = 0, Children =
        [
            new Label { Key = key, Height = 20, MaxSize = new(96, 20), Fits = true, Overflow = Overflow.Run, Style = Theme.Small },
            new Label(value) { Style = Theme.Number with { Size = 24 } }
        ],
    };

    static Element Hero(PlayerProfileData.HeroPlayed played) => Hero(played, HeroStatsUtils.GetHeroRole(EnumUtils.ParseEnum<GameVars.TypeOfHero>(played.hero_id)));

    static Element Hero(PlayerProfileData.HeroPlayed played, HeroStatsUtils.HeroRole role) => new Column
    {
        Gap = 2, Width = 83, Align = Align.Centre,
        Children =
        [
            new Element
            {
                Size = new(62), Back = new() { Fill = HeroStatsUtils.GetRoleColor(role), Corner = 14 },
                Children = [new Image(Pictures.Find($"hero_{played.hero_id}")) { Dock = Dock.Fill, Margin = 3, Corner = 11 }],
            },
            new Label { Key = $"hero_{played.hero_id}", Height = 18, MaxSize = new(83, 18), Fits = true, Overflow = Overflow.Run, Style = Theme.Small },
            new Label
            {
                Key = $"role_{role}", Height = 18, MaxSize = new(83, 18), Fits = true, Overflow = Overflow.Run,
                Style = Theme.Small with { Colour = HeroStatsUtils.GetRoleColor(role).Lighter(0.35f), Upper = true }
            },
            // How many matches, and how many of them were won.
            new Column { Gap = 2, Children = [Count(Icons.Sword, $"{played.total_plays:0}"), Count(Icons.Trophy, $"{Percent(played.win_rate)}%")] },
        ],
    };

    static Row Count(Icon icon, string count) => new()
    {
        Gap = 3, Children = [new Image(icon) { Size = new(15) }, new Label(count) { Overflow = Overflow.Run, Style = Theme.Number with { Size = 14, LineHeight = 1 } }]
    };

    static Element Medal(PlayerProfileData.PlayerAchievements medal, Action<Element, string> describe)
    {
        var picture = new Image(Pictures.Find(AchievementPanelUI.PictureOf(medal.achievement_id)))
        {
            Size = new(74), IsGrey = medal.star_count == 0, PassesPointer = true,
        };
        return new Column
        {
            Name = $"medal {medal.achievement_id}", Gap = 2, Align = Align.Centre, Clicked = () => describe(picture, medal.achievement_id),
            Children = [picture, new Stars(medal.star_count, medal.max_stars, ranks: 1, size: 17)],
        };
    }

    static Element[] Own() =>
    [
        new Button
        {
            Name = "achievements", Key = "achievements", MinSize = new(170, 58), Style = Theme.Cool,
            Clicked = () => GuiOrganize.Open<AchievementPanelUI>()
        },
        new Button
        {
            Name = "change profile", Key = "profile_change", MinSize = new(170, 58),
            Clicked = () => GuiOrganize.instance!.RegistrationPanel.showHide(true)
        },
    ];

    static Element[] Others(PlayerProfileData data, Action showAchieved)
    {
        var add = new Button { Name = "add friend", Key = "add_friend", MinSize = new(210, 58), Style = Theme.Positive };
        add.SetActive(!FriendsManager.checkIsAlredyFriend(data.userID));
        add.Clicked = () => FriendsManager.AddFriend(data.userID);
        add.WhileSeen(() => FriendsManager.instance.OrNull()?.OnFriendLoaded += Follow, () => FriendsManager.instance.OrNull()?.OnFriendLoaded -= Follow);
        return [new Button { Name = "achievements", Key = "achievements", MinSize = new(170, 58), Style = Theme.Cool, Clicked = showAchieved }, add];

        // If the question didn't arrive, he can be asked again.
        void Follow()
        {
            add.IsUsable = !FriendsManager.checkIsAlredyFriend(data.userID);
            add.Key = add.IsUsable ? "add_friend" : FriendsManager.CheckIsAlredyInFriendsList(data.userID) ? "friends" : "friend_asked";
        }
    }
}
