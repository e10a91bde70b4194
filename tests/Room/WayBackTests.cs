using System.Numerics;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>Lines fail and programs are killed, but the match goes on, and the hero is still there.</summary>
public class WayBackTests : InWorld
{
    const int port = 7301;

    readonly Wire wire = new() { MinLatency = 40, MaxLatency = 40 };

    Peer Enter(string name, bool watches = false)
    {
        var client = wire.Add(name, () =>
        {
            TestMatch.Prepare();
            Rooms.Join("localhost", port, GameVars.TypeOfHero.cop, "Somebody", watches);
        });
        return client;
    }

    /// <summary>Nobody else is in the match, and it waits for her; her own program asks, and one press is enough.</summary>
    [Fact]
    public void A_lost_line_ends_with_the_question_whether_to_go_back()
    {
        var room = wire.Add("room", () =>
        {
            TestMatch.Prepare();
            Rooms.Host(Arena3Lanes.Name, port, players: 1);
        });
        var ann = wire.Add("ann", () =>
        {
            TestMatch.Prepare();
            GameVars.wUI = true;
            SoundManager.Open(Soundbook.Clips);
            Scenes.Register(Title.Name, () => { });
            Rooms.Join("localhost", port, GameVars.TypeOfHero.cop, "Ann");
        });
        wire.RunUntil(() => Plays(ann), within: 15);
        foreach (var end in (Peer[])[room, ann])
            end.Do(() => NetworkSettings.ChanceOfLoss = 1);
        wire.Run(5);
        Assert.Equal((true, false), ann.Ask(() => (ClientRoomCommunicator.IsSilent, MessageBox.instance!.IsActive)));
        wire.RunUntil(() => ann.Ask(() => MessageBox.instance is { IsActive: true }), within: 35);
        wire.Run(10);
        foreach (var end in (Peer[])[room, ann])
            end.Do(() => NetworkSettings.ChanceOfLoss = 0);
        ann.Do(() => MessageBox.instance!.AnswerYES());
        wire.Run(0.5f);
        wire.RunUntil(() => Plays(ann), within: 10);
        wire.Run(1);
        Assert.Equal((true, false), ann.Ask(() => (Anns.isMyHero(), ClientRoomCommunicator.IsSilent)));
        Assert.False(room.Ask(() => Anns.isBot));
        Assert.False(ann.Ask(() => Sound.Voices.Any(voice => voice.Clip.Name == "narrator_battle_begins"))); // it has long begun

        // The next time she has had enough. The room hears it over a new line, and waits for nobody any more.
        foreach (var end in (Peer[])[room, ann])
            end.Do(() => NetworkSettings.ChanceOfLoss = 1);
        wire.RunUntil(() => ann.Ask(() => MessageBox.instance is { IsActive: true }), within: 35);
        wire.Run(5);
        Assert.False(room.Ask(() => GameRoom.Instance!.HasEnded));
        foreach (var end in (Peer[])[room, ann])
            end.Do(() => NetworkSettings.ChanceOfLoss = 0);
        ann.Do(() => MessageBox.instance!.AnswerNO());
        wire.RunUntil(() => room.Ask(() => GameRoom.Instance!.HasEnded), within: 3);
    }

    /// <summary>She is the only one, and still builds her arena or waits for the signal. It's no defeat, and a bot begins for her.</summary>
    [Theory]
    [InlineData(false), InlineData(true)]
    public void Who_is_lost_before_the_first_order_finds_her_match_again(bool stands)
    {
        var room = wire.Add("room", () =>
        {
            TestMatch.Prepare();
            Rooms.Host(Arena3Lanes.Name, port, players: 1);
        });
        var ann = Enter("ann");
        wire.RunUntil(() => room.Ask(() => stands ? GameVars.zero_time > 0 : GameRoom.Instance is { IsClosed: true }), within: 15);
        room.Do(() => TwitchChannelInfo.SetTwitchChannelInfo(1, "Ann", "toys"));
        ann.Do(() => Network.Stop());
        wire.Run(10);
        Assert.Equal((false, true), room.Ask(() => (GameRoom.Instance!.HasEnded, Anns.isBot)));
        ann.Do(World.Reset);
        ann = Enter("ann");
        wire.RunUntil(() => Plays(ann), within: 10);
        wire.Run(1);
        Assert.Equal((true, false), (ann.Ask(() => Anns.isMyHero()), room.Ask(() => Anns.isBot)));
        Assert.Equal((true, "toys"), ann.Ask(() => (TwitchPlayUser.TwitchPlayGameStarted, TwitchPlayUser.ChannelName))); // she can still end her audience's wishes
    }

    /// <summary>Else she would stand among people who don't move, and never read how it has ended; also if she only wants to watch.</summary>
    [Theory]
    [InlineData(false), InlineData(true)]
    public void Who_comes_back_after_the_end_hears_that_it_is_over(bool watches)
    {
        var room = wire.Add("room", () =>
        {
            TestMatch.Prepare();
            Rooms.Host(Arena3Lanes.Name, port, players: 2);
        });
        var (ann, bob) = (Enter("ann"), Enter("bob"));
        wire.RunUntil(() => Plays(ann) && Plays(bob), within: 15);
        ann.Do(World.Reset);
        wire.Run(1);
        room.Do(() => GameManager.Instance!.showGameOver(GameVars.GameTeam.TeamB));
        wire.Run(1);
        ann = Enter("ann", watches);
        wire.RunUntil(() => ann.Logged.Any(line => line.Contains("reconnectResponse: False")), within: 5);
        Assert.False(room.Ask(() => GameRoom.Instance!.HasEnded)); // Bob still looks at his result
    }

    /// <summary>Its host may have closed it meanwhile, without a word to anybody. Or his own line isn't there yet, so soon after the start.</summary>
    [Fact]
    public void A_match_that_does_not_answer_is_offered_for_some_minutes_more()
    {
        new Canvas().Put(new MessageBox());
        GameVars.wReconnect = true;
        ReconnectManager.EnabeReconnect(new(System.Net.IPAddress.Loopback, port));
        var tries = 0;
        Assert.True(Goes());
        Assert.True(Goes());
        Clock.Utc = Clock.Utc.AddMinutes(6);
        Assert.False(Goes());
        Clock.Utc = default;
        Assert.Equal(2, tries);

        bool Goes()
        {
            var isAsked = ReconnectManager.InitializationFinished(_ => tries++);
            if (isAsked)
                MessageBox.instance!.AnswerYES();
            return isAsked;
        }
    }

    [Fact]
    public void What_parts_him_from_a_room_leads_back_or_home_with_a_word_and_never_out_of_his_victory() => Assert.Equal("""
                 Closed             Silence            Over
        Comes    This room is gone. This room is gone. This room is gone.
        Sits     room_lost          room_lost          room_lost
        Fights   return_question    return_question    room_lost
        Decided
        Out
        watches  return_late        room_lost          return_late
        """, string.Join('\n', [Row("", Enum.GetNames<Loss>()),
            .. Enum.GetValues<Stage>().Select(at => Row($"{at}", Enum.GetValues<Loss>().Select(loss => Parting.For(at, loss, watches: false)))),
            Row("watches", Enum.GetValues<Loss>().Select(loss => Parting.For(Stage.Fights, loss, watches: true)))]));

    static string Row(string name, IEnumerable<string> cells) => $"{name,-9}{string.Concat(cells.Select(cell => $"{cell,-19}"))}".TrimEnd();

    /// <summary>The town hall has fallen, and then the room's machine fails.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void Who_has_won_is_left_in_his_victory_when_the_room_dies(bool closes)
    {
        var room = wire.Add("room", () =>
        {
            TestMatch.Prepare();
            Rooms.Host(Arena3Lanes.Name, port, players: 1);
        });
        var ann = Enter("ann");
        wire.RunUntil(() => Plays(ann), within: 15);
        ann.Do(Listen);
        room.Do(FellHall);
        wire.Run(0.5);
        room.Do(closes ? () => Network.Stop() : World.Reset);
        wire.Run(60);
        Assert.Equal("won True, finished", ann.Ask(() => string.Join(", ", told)));
    }

    /// <summary>Her arena stands, and the match hasn't begun for her yet.</summary>
    [Fact]
    public void Who_comes_back_as_the_hall_falls_sees_her_victory()
    {
        var room = wire.Add("room", () =>
        {
            TestMatch.Prepare();
            Rooms.Host(Arena3Lanes.Name, port, players: 2);
        });
        var (ann, bob) = (Enter("ann"), Enter("bob"));
        wire.RunUntil(() => Plays(ann) && Plays(bob), within: 15);
        ann.Do(World.Reset);
        wire.Run(1);
        ann = Enter("ann");
        wire.RunUntil(() => ann.Logged.Any(line => line.Contains("reconnectResponse: True")), within: 10);
        Assert.False(Plays(ann));
        ann.Do(Listen);
        room.Do(FellHall);
        wire.Run(30);
        Assert.Equal("won True, finished", ann.Ask(() => string.Join(", ", told)));
    }

    static void FellHall()
    {
        var hall = ArenaMap.GetMainBase(GameVars.GameTeam.TeamB)!;
        hall.invulnerable = false;
        hall.hit(1e6f, null, EffectTypes.Type.shotStrike, 0, DamageType.Pure);
    }

    static void Listen()
    {
        told.Clear();
        ClientRoomCommunicator.DisconnectedFromServer += told.Add;
        GameManager.OnOutcome += isWon => told.Add($"won {isWon}");
        GameManager.Instance!.OnGameFinished += _ => told.Add("finished");
    }

    static readonly List<string> told = [];

    [Theory, InlineData(false, "room_lost"), InlineData(true, "return_late")]
    public void Who_waits_or_watches_reads_why_he_is_home(bool watches, string why)
    {
        var room = wire.Add("room", () =>
        {
            TestMatch.Prepare();
            Rooms.Host(Arena3Lanes.Name, port, players: 2);
        });
        var ann = Enter("ann", watches);
        ann.Do(() =>
        {
            told.Clear();
            ClientRoomCommunicator.DisconnectedFromServer += told.Add;
        });
        wire.Run(3);
        room.Do(() => Network.Stop());
        wire.Run(2);
        Assert.Equal(why, ann.Ask(() => string.Join(", ", told)));
    }

    static bool Plays(Peer client) => client.Ask(() => GameManager.Instance is { playerHeroInfo: not null } && !GameVars.GameBlocked);

    /// <summary>In the others' table, and beside the clock.</summary>
    static bool IsMarkedAsHere() => Anns.statsData.playerInfo.connected;

    static bool FindsHisLine()
    {
        var table = new StatisticPanel();
        table.Fill();
        return table.Below<PlayerStats>().Any(line => line.Back is { EdgeWidth: > 0 });
    }

    /// <summary>Seconds until her power can be used again.</summary>
    static float LeftOf() => Anns.weapons[3]!.cooldown - Anns.weapons[3]!.currentCooldownTime;

    static string GliderOf() => $"{Anns.gliderState} {Anns.IsHeroOnGlider} {Anns.dead} {Anns.IsSilenced}";

    static int CardsToCome() => Anns.elixirManager!.GetItems.Count(item => item.IsCard && Anns.elixirManager.IsOnOffer(item));

    /// <summary>On a watcher's side: the last thing of which he was told that it acts on Ann.</summary>
    static string acting = "";

    static HeroInfo Anns => GameVars.heroesList.Find(hero => hero.playerID == 1)!;

    /// <summary>Her next click would have used it.</summary>
    [Fact]
    public void What_a_bot_was_about_to_use_isnt_in_her_hand_when_she_is_back()
    {
        var room = wire.Add("room", () =>
        {
            TestMatch.Prepare();
            Rooms.Host(Arena3Lanes.Name, port, players: 1);
        });
        var ann = Enter("ann");
        wire.RunUntil(() => Plays(ann), within: 15);
        ann.Do(() => NetworkSettings.ChanceOfLoss = 1);
        wire.RunUntil(() => room.Ask(() => Anns.isBot), within: 10);
        room.Do(() =>
        {
            Anns.weaponActivateSmartcast(1, smartcast: false);
            Anns.Owed.ScaleSpeed(-0.3f);
        });
        ann.Do(() => NetworkSettings.ChanceOfLoss = 0);
        wire.RunUntil(() => room.Ask(() => !Anns.isBot), within: 10);
        wire.Run(0.5);
        Assert.Equal(1, ann.Ask(() => Anns.UnusedWeaponLevels)); // she hadn't chosen yet
        Assert.Equal((0, 0), (room.Ask(() => Anns.currentWeapon!.GUIicon), ann.Ask(() => Anns.currentWeapon!.GUIicon)));
        Assert.Equal(room.Ask(() => Anns.Speed.Value), ann.Ask(() => Anns.Speed.Value)); // else she would slide back all the time
    }

    [Fact]
    public void A_bot_plays_for_whoever_is_away_and_the_hero_comes_back_as_it_is()
    {
        var room = wire.Add("room", () =>
        {
            TestMatch.Prepare();
            Rooms.Host(Arena3Lanes.Name, port, players: 2);
        });
        var (ann, bob) = (Enter("ann"), Enter("bob"));
        wire.RunUntil(() => Plays(ann), within: 15);
        wire.Run(3);
        Assert.False(room.Ask(() => Anns.isBot));

        // Her line is dead for a while, and a bot takes off with her hero.
        ann.Do(() => NetworkSettings.ChanceOfLoss = 1);
        wire.RunUntil(() => room.Ask(() => Anns.isBot && Anns.IsHeroOnGlider), within: 20);
        ann.Do(() =>
        {
            NetworkSettings.ChanceOfLoss = 0;
            Anns.View.Call(nameof(HeroInfo.SelectBomb), To.Server); // none of her orders is refused as a stranger's
        });
        wire.Run(2);
        Assert.False(room.Ask(() => Anns.isBot));
        Assert.True(ann.Ask(() => Anns.isMyHero()));
        Assert.Equal(room.Ask(GliderOf), ann.Ask(GliderOf));
        Assert.False(room.Ask(() => Anns.Vkf.Agent!.IsOn), "it walks in the air");

        // It dies and rises while she can't hear of it, and elixir buys what it wears.
        ann.Do(() => NetworkSettings.ChanceOfLoss = 1);
        wire.RunUntil(() => room.Ask(() => Anns.isBot && !Anns.IsHeroOnGlider), within: 40);
        room.Do(() => Anns.hit(1e6f, null, EffectTypes.Type.shotStrike, 0, DamageType.Pure));
        wire.RunUntil(() => room.Ask(() => !Anns.dead), within: 20);
        room.Do(() => Anns.updateExpirience(700));
        ann.Do(() => NetworkSettings.ChanceOfLoss = 0);
        wire.Run(3);
        Assert.Equal(room.Ask(GliderOf), ann.Ask(GliderOf));
        Assert.Equal(room.Ask(CardsToCome), ann.Ask(CardsToCome));

        // Her program is killed, and started again. Who watches learns of it too.
        var cleo = Enter("cleo", watches: true);
        room.Do(() => Anns.updateExpirience(3000));
        wire.Run(1);
        var level = room.Ask(() => Anns.level);
        Assert.True(level > 1);
        ann.Do(World.Reset);
        wire.Run(10);
        Assert.True(room.Ask(() => Anns.isBot));
        room.Do(() => Anns.plantActivator.AddPlantToActivator(Prefabs.Instance!.Plants["Heal"]));
        wire.RunUntil(() => !bob.Ask(IsMarkedAsHere) && !cleo.Ask(IsMarkedAsHere), within: 30);
        Assert.True(bob.Ask(FindsHisLine));
        ann = Enter("ann");
        wire.RunUntil(() => Plays(ann), within: 10);
        wire.Run(2);
        Assert.False(room.Ask(() => Anns.isBot));
        Assert.True(bob.Ask(IsMarkedAsHere) && cleo.Ask(IsMarkedAsHere));
        Assert.Equal(10, ann.Ask(() => GameVars.heroesList.Count));
        Assert.Null(room.Ask(() => Anns.plantActivator.GetPlantFromActivator()?.Name)); // else she could buy none
        Assert.True(ann.Ask(() => GameManager.Instance!.playerHeroInfo == Anns && Anns.isMyHero()));
        Assert.Equal(room.Ask(() => Anns.level), ann.Ask(() => Anns.level));
        // A bot's hero would be stronger from now on.
        room.Do(() => Anns.ForceUpdateLevel(withEffect: false));
        wire.Run(1);
        Assert.Equal(room.Ask(() => Anns.weapons[1]!.damage), ann.Ask(() => Anns.weapons[1]!.damage), 0.1f);
        // The fountain heals a tenth at a time, and she hears of it a moment later.
        wire.RunUntil(() => MathF.Abs(room.Ask(() => Anns.health) - ann.Ask(() => Anns.health)) < 1, within: 5);
        Assert.Equal(room.Ask(() => Anns.meshTransform.Position.X), ann.Ask(() => Anns.meshTransform.Position.X), 3f);

        // The next time it happens in mid-fight, a moment after she has used an ability and made a kill.
        ann.Do(() => Anns.StartFlying());
        wire.Run(2);
        ann.Do(() => Anns.ReleaseFromGliderClicked());
        wire.RunUntil(() => ann.Ask(() => !Anns.IsHeroOnGlider && !Anns.IsSilenced), within: 20);
        wire.Run(1);
        ann.Do(() => GameManager.Instance!.weaponActivate(3));
        room.Do(() => Anns.statsData.Kills = 3);
        wire.Run(2);
        Assert.InRange(room.Ask(LeftOf), 10, 60);
        room.Do(() => Anns.Transform.After(1, Anns.Owed.Silence().Return));
        wire.Run(0.5);
        Assert.True(cleo.Ask(() => Anns.IsSilenced)); // she sees Ann's buttons
        cleo.Do(() => Anns.OnStatus += (kind, _, _) => acting = kind);
        room.Do(() => Anns.ShowStatus("speedIncrease", 3, harms: false));
        wire.Run(0.5);
        Assert.Equal("speedIncrease", cleo.Ask(() => acting)); // and what acts on her
        ann.Do(World.Reset);
        wire.Run(1.5);
        var coin = room.Ask(() => Anns.meshTransform.Position) + new Vector3(0, 0, 6);
        room.Do(() => Anns.Transform.After(6, Anns.Owed.Root().Return)); // else the bot might fetch it
        room.Do(() => GoldInstantiateManager.instance!.InstantiateGoldFromPool(coin, GameVars.GameTeam.TeamNeutral));
        ann = Enter("ann");
        wire.RunUntil(() => Plays(ann), within: 10);
        wire.Run(1);
        Assert.Contains(ann.Ask(() => World.FindAll<GoldObject>().Where(one => !one.IsFree).Select(one => one.Transform.Position).ToArray()),
            place => Vector3.Distance(place, coin) < 0.1f);
        var gold = room.Ask(() => Anns._shop!.goldInPot);
        room.Do(() =>
        {
            foreach (var other in World.FindAll<GoldObject>().Where(one => !one.IsFree).OrderBy(one => Vector3.Distance(one.Transform.Position, coin)).Skip(1).ToArray())
                other.DestroyGold(); // of the fight beside it
            Anns.Vkf.Agent!.Warp(coin);
        });
        wire.Run(1);
        Assert.Equal((gold + 5, gold + 5), (room.Ask(() => Anns._shop!.goldInPot), ann.Ask(() => Anns._shop!.goldInPot)));
        Assert.Equal(3, ann.Ask(() => Anns.statsData.Kills));
        Assert.False(ann.Ask(() => Anns.hangGlider!.Object.IsActiveInScene)); // she has landed
        Assert.Equal(room.Ask(LeftOf), ann.Ask(LeftOf), 0.3f);

        // And once more while she lies there, and at once she is back: she rises with her controls.
        room.Do(() => Anns.hit(1e6f, null, EffectTypes.Type.shotStrike, 0, DamageType.Pure));
        wire.Run(0.5);
        ann.Do(World.Reset);
        ann = Enter("ann");
        wire.RunUntil(() => Plays(ann), within: 10);
        Assert.True(ann.Ask(() => Anns.dead));
        wire.Run(1);
        var earned = room.Ask(() => GoldInstantiateManager.instance!.EarnedBy(Anns.gameTeam));
        Assert.True(earned > 0);
        Assert.Equal(earned, ann.Ask(() => GoldInstantiateManager.instance!.EarnedBy(Anns.gameTeam)));
        wire.RunUntil(() => ann.Ask(() => !Anns.dead && Anns.gliderState == HeroInfo.GliderState.wait), within: 60);
        ann.Do(() => Anns.StartFlying());
        wire.Run(1);
        Assert.True(room.Ask(() => Anns.IsHeroOnGlider && !Anns.isBot));
        Found.NothingIn(room, ann);
    }
}
