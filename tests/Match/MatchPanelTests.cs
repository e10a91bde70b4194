using System.Numerics;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>What a player opens, holds and reads during a match.</summary>
public sealed class MatchPanelTests : InWorld
{
    public MatchPanelTests()
    {
        TestMatch.InYard(GameVars.TypeOfHero.cop, withPanels: true);
        World.Run(7);
    }

    static HeroInfo Me => GameManager.Instance!.playerHeroInfo!;
    static InGameGUI Shown => InGameUtils.GetInGameGUI()!;
    static T Find<T>() where T : Element => Shown.Below<T>().First();
    static Element Slot(string key) => Shown.Below<Element>().First(part => part.Name == $"ability {key}");

    static void Press(Key key)
    {
        Input.Press(key);
        World.Turn();
        Input.Release(key);
        World.Turn();
    }

    /// <summary>What burns on him goes on burning.</summary>
    [Fact]
    public void Nobody_has_a_bar_in_the_air()
    {
        Me.SetHeroOnGlider(true);
        Me.SetRenderHealthBar(true);
        World.Turn();
        Assert.False(Me.healthBarController!.visible);
        Me.SetHeroOnGlider(false);
        World.Turn();
        Assert.True(Me.healthBarController.visible);
    }

    [Fact]
    public void Abilities_are_grey_for_as_long_as_he_can_use_none()
    {
        var picture = Slot("Q").Below<Image>().First();
        var (stun, silence) = (Me.Owed.Stun(), Me.Owed.Silence());
        World.Turn();
        silence.Return();
        World.Turn();
        Assert.True(picture.IsGrey);
        stun.Return();
        World.Turn();
        Assert.False(picture.IsGrey);
    }

    /// <summary>She could have pressed again a second later, if she hadn't fallen.</summary>
    [Fact]
    public void An_ability_that_was_broken_off_isnt_shown_as_ready()
    {
        GameManager.Instance!.ChangeHero(GameVars.TypeOfHero.amy);
        World.Run(1);
        Me.ActivateWeapon(2);
        Me.AttackActorOnGround(Me.meshTransform.Position + new System.Numerics.Vector3(0, 0, 5));
        World.Run(0.5);
        Me.hit(100000, null, EffectTypes.Type.shotStrike, 0, DamageType.True);
        World.Run(3);
        Assert.False(Me.CanWeaponActivate(2));
        Assert.True(Slot("W").Below<NumberLabel>().First().Value > 3);
    }

    [Fact]
    public void Who_is_back_early_is_dead_in_no_table()
    {
        void Fall() => Me.hit(100000, Me, EffectTypes.Type.shotStrike, 0, DamageType.True);
        Fall();
        World.Run(1);
        Me.OnBuyBack();
        World.Run(2);
        Assert.Equal(0, Me.statsData.HeroDeathsTime);

        // The next time counts from its own begin.
        Fall();
        World.Run(0.1);
        List<int> told = [];
        Me.statsData.OnHeroDeathsTime += told.Add;
        World.Run(3);
        Assert.Equal(told.Distinct().OrderDescending(), told);
    }

    [Fact]
    public void The_world_is_grey_also_to_who_comes_back_to_a_fallen_hero()
    {
        Me.hit(100000, null, EffectTypes.Type.shotStrike, 0, DamageType.True);
        World.Run(1);
        Shown.unsetMyHero();
        World.Run(1);
        Assert.Equal(0, Camera.Main!.Greyness);
        Shown.setMyHero(Me);
        World.Run(1);
        Assert.Equal(0.75f, Camera.Main.Greyness);
        Me.OnBuyBack();
        World.Run(1);
        Assert.Equal(0, Camera.Main.Greyness);
    }

    /// <summary>He would see the end in grey, and who watches him would be led away from it.</summary>
    [Fact]
    public void Nobody_falls_after_the_town_hall()
    {
        var hall = ArenaMap.GetMainBase(GameVars.GameTeam.TeamB)!;
        hall.invulnerable = false;
        hall.hit(1e9f, Me, default, 0, DamageType.True);
        Me.hit(1e9f, null, default, 0, DamageType.True);
        Assert.False(Me.dead);
    }

    /// <summary>What strikes all around strikes him too. His bar, and numbers on it, would tell where he is; also those of a blow before he hid.</summary>
    [Fact]
    public void A_blow_doesnt_betray_an_invisible_foe()
    {
        var foe = GameVars.heroesList.Find(hero => hero.gameTeam != Me.gameTeam)!;
        foe.hit(50, Me, EffectTypes.Type.shotStrike, 0, DamageType.Physical);
        Assert.NotEmpty(foe.healthBarController!.Below<HUDText>());
        foe.setInvisibility(foe.gameTeam, isVisible: false);
        World.Turn();
        foe.hit(50, Me, EffectTypes.Type.shotStrike, 0, DamageType.Physical);
        Assert.False(foe.healthBarController!.visible);
        Assert.Empty(foe.healthBarController.Below<HUDText>());
    }

    [Fact]
    public void Writing_leaves_the_view_alone()
    {
        Press(Key.Enter);
        Assert.NotNull(Typing.Field);
        Press(Key.Y);
        Assert.True(SavedPreferences.CameraLocked);
    }

    [Fact]
    public void Who_lies_there_looks_at_himself_and_then_around_until_he_is_back()
    {
        Me.hit(100000, Me, EffectTypes.Type.shotStrike, 0, DamageType.True);
        World.Run(1);
        Press(Key.Space);
        Assert.False(MapFollow.Instance!.Follow);
        Me.OnBuyBack();
        World.Run(1);
        Assert.True(MapFollow.Instance.Follow);
    }

    [Fact]
    public void The_own_face_and_a_key_open_the_figures_of_both_teams()
    {
        var panel = Find<StatsInfoPanel>();
        new Script().Click("own hero").Finish();
        Assert.True(panel.isDisplayed);
        Assert.Contains(panel.Below<Label>(), label => label.Text == "COP" || label.Key == "hero_cop");
        new Script().Click("weapon 2").Finish();
        Assert.Contains(panel.Below<Label>(), label => label.Key == Me.weapons[2]!.weaponInfo.NameLocalizationKey);
        Press(ActionKeys.Info);
        Assert.False(panel.isDisplayed);
        Press(ActionKeys.Info);
        Assert.True(panel.isDisplayed);

        // The first Esc closes it, the second one opens the menu, and then the key does nothing.
        Press(Key.Escape);
        Assert.False(panel.isDisplayed || Find<MatchMenu>().isDisplayed);
        Press(Key.Escape);
        Press(ActionKeys.Info);
        Assert.True(Find<MatchMenu>().isDisplayed);
        Assert.False(panel.isDisplayed);
    }

    [Fact]
    public void Who_thinks_of_leaving_sees_how_it_ends()
    {
        Press(Key.Escape);
        World.Run(0.5);
        new Script().Click("leave").Finish();
        Assert.True(MessageBox.IsAsking);
        GameManager.Instance!.showGameOver(GameVars.GameTeam.TeamB);
        World.Run(1);
        Assert.False(MessageBox.IsAsking || Find<MatchMenu>().isDisplayed);
        Press(Key.Escape);
        Assert.False(Find<MatchMenu>().isDisplayed);
    }

    [Fact]
    public void Who_has_fallen_before_the_end_isnt_told_when_he_will_be_back()
    {
        Me.hit(100000, null, EffectTypes.Type.shotStrike, 0, DamageType.True);
        World.Run(1);
        Assert.True(Find<RespawnHero>().IsActive);
        GameManager.Instance!.showGameOver(GameVars.GameTeam.TeamB);
        World.Run(2);
        Assert.False(Find<RespawnHero>().IsActive);
    }

    [Fact]
    public void Plants_can_be_put_away_and_none_is_offered_in_the_air()
    {
        bool AreShown() => Find<ShopPanel>().Below<ShopItemObject>().Any(tile => tile.IsActiveInScene);
        Assert.True(AreShown());
        new Script().Click("plants").Finish();
        World.Run(1);
        Assert.False(AreShown());

        Shown.Controls.ShowFlight(() => { });
        Assert.False(Find<ShopPanel>().IsActive);
        Assert.True(new BuyAPlant().HasMeans);
        Shown.RestoreUIAfterGlider();
        Assert.True(Find<ShopPanel>().IsActive);
        Assert.False(AreShown());
    }

    /// <summary>An audience may let boxes fall on who waits under his glider.</summary>
    [Fact]
    public void What_came_while_the_slot_was_hidden_is_shown_as_it_is()
    {
        PictureBook.Open();
        Shown.Controls.ShowFlight(() => { });
        Me.powerupReceived(PowerupBox.PowerupType.swapPlayer);
        World.Run(0.1);
        Shown.RestoreUIAfterGlider();
        World.Run(0.1);
        Assert.Equal(Pictures.Find("powerup_swapPlayer"), Slot("R").Below<Image>().First(picture => picture.Sprite is not null).Sprite);
    }

    [Fact]
    public void The_leaf_brings_the_plants_back_and_tells_why_none_can_be_had()
    {
        new Script().Click("plants").Finish();
        Expect("not_enough_money");
        Assert.Contains(Find<ShopPanel>().Below<ShopItemObject>(), tile => tile.IsActiveInScene);
        Me.AddGold(1000);
        foreach (var key in (Key[])[Key.D1, Key.D2, Key.D3])
            Press(key);
        World.Run(2);
        Expect("ability_not_ready");

        static void Expect(string why)
        {
            TextCursorMessage.instance!.Text = "";
            new Script().Click("plant in hand").Finish();
            World.Run(0.5);
            Assert.Equal(Localization.Localize(why), TextCursorMessage.instance.Text);
        }
    }

    [Fact]
    public void Whoever_writes_sees_it_and_commands_nobody()
    {
        Press(ActionKeys.Info);
        Press(Key.Enter);
        Assert.False(Find<StatsInfoPanel>().isDisplayed);
        new Script().Type("we ").Type(TextKey.Tab).Type("win").Finish();
        Assert.Equal("we win", Typing.Field?.Text);
    }

    [Fact]
    public void Keys_buy_nothing_and_push_nobody_while_the_menu_is_open()
    {
        Me.AddGold(100);
        foreach (var isFree in (bool[])[false, true])
        {
            var start = Me.meshTransform.Position;
            Press(Key.Escape);
            Press(Key.D1);
            Input.Press(Key.Right);
            World.Run(0.5);
            Input.Release(Key.Right);
            Assert.Equal((isFree ? 1 : 0, isFree), (World.FindAll<Plant>().Count, Vector3.Distance(start, Me.meshTransform.Position) > 0.1f));
        }
    }

    /// <summary>The words would lie over the hero, and over his aim.</summary>
    [Fact]
    public void Who_aims_an_ability_and_comes_over_another_button_reads_nothing_of_that()
    {
        var words = Find<WeaponInfoPanel>();
        new Script().MoveTo("ability W").Wait(0.2f).Finish();
        Assert.True(words.IsActive);
        new Script().Press("ability Q").Move(20, 60, 0.2f).MoveTo("ability W").Wait(0.2f).Finish();
        Assert.False(words.IsActive);
        new Script().Release().Finish();
    }

    [Fact]
    public void Who_holds_the_attack_button_sees_how_far_the_hero_reaches()
    {
        var (circle, button) = (Me.RangeMarks!.Basic, Find<BacicAttackAdapter>());
        var at = button.ToScreen(button.Area.Centre);
        Input.Press(0, at);
        World.Turn();
        Assert.True(circle.IsActive);
        Assert.Equal(2 * Me.weapons[0]!.range, circle.Transform.LocalScale.X, 0.01f);
        Input.Release(0, at);
        World.Turn();
        Assert.False(circle.IsActive);
    }

    [Fact]
    public void Who_is_knocked_out_with_the_bomb_in_his_hands_aims_no_more()
    {
        Me.ActivatorPickedUp(new Bomb(Me));
        World.Run(0.1);
        var slot = Slot("R");
        var at = slot.ToScreen(slot.Area.Centre);
        Input.Press(0, at);
        World.Turn();
        Assert.True(Me.RangeMarks!.Bomb.Object.IsActive);
        Me.hit(1e6f, null, EffectTypes.Type.shotStrike, 0, DamageType.True);
        World.Run(0.2);
        Assert.False(Me.RangeMarks.Bomb.Object.IsActive || Find<CancelAttackButton>().IsActive);
        Input.Release(0, at);
        World.Turn();
    }

    [Fact]
    public void A_carried_bomb_lies_in_the_fourth_slot_and_its_throw_is_shown()
    {
        var bomb = new Bomb(Me);
        Me.ActivatorPickedUp(bomb);
        World.Run(0.1);
        Assert.True(Me.IsActivatorPickedUp());
        var (slot, throwing) = (Slot("R"), Me.RangeMarks!.Bomb);
        var at = slot.ToScreen(slot.Area.Centre);
        Input.Press(0, at);
        World.Turn();
        Assert.True(throwing.Object.IsActive);
        Input.Move(0, at + new Vector2(2, 0)); // a hand that trembles isn't a throw
        World.Turn();
        Assert.Equal(3 * 1.3f, throwing.platoRange.Reach, 0.1f);
        Input.Move(0, at + new Vector2(500, 0));
        World.Turn();
        World.Turn();
        Assert.Equal(GameVars.DETONATOR_PASS_RANGE * 1.3f, throwing.platoRange.Reach, 0.1f);
        Input.Release(0, at + new Vector2(500, 0));
        World.Turn();
        Assert.False(throwing.Object.IsActive);
    }

    [Fact]
    public void Where_a_bomb_cant_go_nobody_speaks_of_plants()
    {
        Me.ActivatorPickedUp(new Bomb(Me));
        Me.SelectBomb();
        Me.SetActionForLeftClick(new SceneObject { Tag = Tags.GROUND }.Transform, default);
        Assert.Equal(Localization.Localize("NOTAGOODPLACE"), TextCursorMessage.instance!.Text);
    }

    /// <summary>Whoever watches goes from one to the next.</summary>
    [Fact]
    public void A_bomb_is_shown_with_its_carrier_and_nobody_else()
    {
        Pictures.Find = name => name == "notice_bomb" ? Icons.Star : null;
        Me.ActivatorPickedUp(new Bomb(Me));
        foreach (var (watched, sign) in new[] { (Me, Icons.Star), (GameVars.heroesList.Find(hero => hero != Me)!, null), (Me, Icons.Star) })
        {
            Shown.setMyHero(watched);
            Assert.Same(sign, Slot("R").Below<AttackControl>().First().Below<Image>().First().Sprite);
        }
    }

    [Fact]
    public void A_button_that_comes_back_tells_what_is_left_of_the_cooldown()
    {
        var (slot, weapon) = (Slot("E"), Me.weapons[3]!);
        var whole = (int)MathF.Round(weapon.cooldown);
        weapon.TriggerActivationForWeaponExpired();
        World.Run(3.2);
        Assert.Equal(whole - 3, Counted());
        slot.SetActive(false);
        World.Run(2);
        slot.SetActive(true);
        World.Turn();
        Assert.Equal(whole - 5, Counted());
        weapon.RemoveCooldown();
        World.Run(0.2);
        Assert.Equal(0, Counted());

        int Counted() => (int)slot.Below<NumberLabel>().First().Value;
    }

    [Fact]
    public void Who_flies_home_reads_whose_catapult_it_was()
    {
        var foe = GameVars.heroesList.Find(hero => hero.gameTeam == GameVars.GameTeam.TeamB)!;
        Prefabs.Instance!.Plants["Catapult"].Make(Me.meshTransform.Position).Get<Plant>()!.SetOwner(foe);
        World.Run(4);
        Assert.Contains(Shown.Below<HudMessage>(), message => message.Text.Contains(InGameUtils.NameOf(foe)));
    }

    [Fact]
    public void A_double_click_buys_once()
    {
        Me.elixirManager!.AddElixir(170);
        Me.health = Me.maxHealth * 0.1f;
        World.Run(0.2);
        var ointment = Shown.Below<ItemHolderElixir>().First(slot => slot.IsActiveInScene && slot.Name == "healing");
        var (place, left) = (ointment.ToScreen(ointment.Area.Centre), Me.elixirManager.currentElixir - Me.elixirManager.CostOf(ointment.Item!));
        for (var click = 0; click < 2; click++)
        {
            Input.Press(0, place);
            World.Turn();
            Input.Release(0, place);
            World.Turn();
        }
        Assert.Equal(left, Me.elixirManager.currentElixir);
    }

    [Fact]
    public void Elixir_buys_no_glider_where_nobody_flies() =>
        Assert.Equal(["recall", "healing", "respawn"], Shown.Below<ItemHolderElixir>().Where(slot => slot.Item is ActionItem).Select(slot => slot.Name));

    [Fact]
    public void A_press_too_many_buys_nothing_else()
    {
        List<string> bought = [];
        Me.elixirManager!.AddElixir(900);
        Me.elixirManager.onItemBought += item => bought.Add(item.Key);
        Me.health = Me.maxHealth * 0.1f;
        ArenaMap.GetMainBase(Me.gameTeam)!.hit(5, GameVars.heroesList.Find(hero => hero.gameTeam != Me.gameTeam), EffectTypes.Type.shotStrike, 0, DamageType.True);
        World.Run(0.2);
        Press(ItemBuyIngamePanel.First);
        Press(ItemBuyIngamePanel.First);
        Assert.Equal(["healing"], bought);
        Press(ItemBuyIngamePanel.Second);
        Assert.Equal(["healing", "recall"], bought);
    }

    /// <summary>Cards make him stronger, and the cop has other means behind his tape.</summary>
    [Fact]
    public void The_figures_tell_what_a_slot_has_now()
    {
        Press(ActionKeys.Info);
        World.Run(1);
        var bare = Me.weapons[0]!.damage;
        Me.elixirManager!.AddElixir(700);
        World.Run(0.1);
        Assert.True(Me.weapons[0]!.damage > bare);
        Assert.Contains(Find<WeaponStatsInfoPanel>().Below<Label>(), label => label.Text.Contains(Localization.Number(Me.weapons[0]!.damage, "0.##")));
        new Script().Click("weapon 1").Finish();
        foreach (var form in (int[])[1, 0])
        {
            ((CompositeWeapon)Me.weapons[1]!).ChangeWeaponToIndex(form);
            World.Turn();
            Assert.Contains(Find<WeaponStatsInfoPanel>().Below<Label>(), label => label.Key == Me.weapons[1]!.weaponInfo.NameLocalizationKey);
        }
    }

    [Fact]
    public void What_is_being_read_keeps_up_with_the_match()
    {
        string[] Read<T>(Element over) where T : Element
        {
            Input.Move(0, over.ToScreen(over.Area.Centre));
            World.Run(0.2);
            return [.. Find<T>().Below<Label>().Where(label => label.IsActiveInScene).Select(label => label.Text)];
        }
        var slot = Slot("Q");
        var before = Read<WeaponInfoPanel>(slot);
        Me.weapons[1]!.weaponLevel++;
        Assert.NotEqual(before, Read<WeaponInfoPanel>(slot));

        Me.AddGold(100);
        var plant = Find<ShopPanel>().Below<ShopItemObject>().First();
        Assert.Contains(Read<ShopPanel>(plant), text => text.Contains($"{plant.Item.Price} "));
        Press(Key.D1);
        Assert.Contains(Read<ShopPanel>(plant), text => text.Contains($"{plant.Item.Price} "));
    }

    /// <summary>Words above the own panel, or beside the pointer.</summary>
    [Fact]
    public void Whoever_presses_in_vain_is_told_why()
    {
        void Expect(string why, params Key[] keys)
        {
            foreach (var key in keys)
            {
                TextCursorMessage.instance!.Text = "";
                Press(key);
                Assert.Equal((key, Localization.Localize(why)), (key, TextCursorMessage.instance.Text));
            }
        }
        Expect("not_enough_money", Key.D1);
        Expect("nothing_to_buy", ItemBuyIngamePanel.First, ItemBuyIngamePanel.Second);
        var stun = Me.Owed.Stun();
        Expect("hero_stunned", Key.Q, Key.W, Key.E, Key.A, Key.S, Key.D, Key.D1, Key.Up);
        stun.Return();
        var pig = Me.Owed.BlockAttack();
        Expect("not_now", Key.Q, Key.A);
        pig.Return();
        Me.IsRooted = true;
        Expect("hero_held", Key.Up, Key.Left);
        Me.hit(1e6f, null, EffectTypes.Type.shotStrike, 0, DamageType.True);
        Expect("hero_dead", Key.Q, Key.D1, Key.T, Key.Up);
        TextCursorMessage.instance!.Text = "";
        Press(Key.A); // nobody expects a dead hero to strike
        Assert.Equal("", TextCursorMessage.instance.Text);
    }

    /// <summary>A second finger brings the stick; it comes under the thumb, and is pushed at once where the thumb is far out.</summary>
    [Fact]
    public void By_finger_the_hero_goes_wherever_the_stick_is_pushed()
    {
        const int thumb = 1;
        var stick = Find<MovementJoystick>();
        Assert.False(stick.IsActive);
        Input.Press(thumb, Vector2.Zero);
        World.Turn();
        Input.Release(thumb, Vector2.Zero);
        World.Turn();
        Assert.True(stick.IsActive && SavedPreferences.UsesStick);

        var middle = stick.ToScreen(stick.Area.Centre);
        foreach (var way in (Vector2[])[new(1, 0), new(0, 1), new(-1, 0), new(0, -1), new(-0.7f, 0.7f)])
        {
            var from = Me.meshTransform.Position;
            Input.Press(thumb, middle);
            World.Turn();
            Input.Move(thumb, middle + way * 60);
            World.Run(1);
            Input.Release(thumb, middle + way * 60);
            World.Run(0.2);
            var walked = Me.meshTransform.Position - from;
            Assert.True(walked.Length() > 1, $"The stick is pulled to {way}, and the hero stays where he is");
            Assert.True(Vector2.Dot(Vector2.Normalize(new(walked.X, walked.Z)), Vector2.Normalize(way)) > 0.95f, $"The stick is pulled to {way}, and the hero walks by {walked}");
        }
        Me.hit(1e6f, null, EffectTypes.Type.shotStrike, 0, DamageType.True);
        World.Run(0.1);
        Assert.Equal(0, stick.Alpha);
    }

    /// <summary>Pulled from its left edge a little towards the middle: a fixed one is still pulled to the left, and one that came under the thumb to the right.</summary>
    [Theory, InlineData(true, -1), InlineData(false, 1)]
    public void A_fixed_stick_stays_where_it_is(bool isFixed, int way)
    {
        const int thumb = 1;
        SavedPreferences.FixedJoystick = isFixed;
        GameVars.PlayerUseJoystick = true;
        World.Run(1);
        var (middle, from) = (Find<MovementJoystick>().OnScreen(default), Me.meshTransform.Position.X);
        Input.Press(thumb, middle - new Vector2(60, 0));
        World.Turn();
        Input.Move(thumb, middle - new Vector2(20, 0));
        World.Run(1);
        Assert.Equal(way, Math.Sign(Me.meshTransform.Position.X - from));
    }

    /// <summary>There the list for elixir opens over the plants, and stickers lie where one writes.</summary>
    [Fact]
    public void By_finger_whatever_is_opened_lies_on_top()
    {
        GameVars.PlayerUseJoystick = true;
        World.Run(1);
        Press(Key.C);
        World.Run(1);
        Assert.IsType<ItemHolderElixir>(Pointers.Top(Shown.Below<Button>().First(one => one.Name == "plants").ScreenPosition));
        Press(Key.C);
        new Script().Click("choose sticker").Click("talk").Finish();
        Assert.Equal("say in match", Pointers.Top(Find<InputField>().ScreenPosition)?.Name);
    }

    /// <summary>The list for elixir, stickers and the field for a line need the same place: the last one has it.</summary>
    [Fact]
    public void What_is_opened_beside_the_minimap_takes_turns()
    {
        World.Run(1);
        Press(Key.Enter);
        new Script().Type(TextKey.Escape).Finish();
        Press(Key.C);
        World.Run(1);
        Element list = Shown.Below<ItemBuyIngamePanel>().First().Below<Grid>().First(), stickers = Shown.Below<StickerChatSelectPanel>().First();
        Assert.All(list.Children, item => Assert.IsType<ItemHolderElixir>(Pointers.Top(item.ScreenPosition)));
        new Script().Click("choose sticker").Finish();
        Assert.Equal((false, true), (list.IsSeen, stickers.IsSeen));
        Press(Key.C);
        Assert.Equal((true, false), (list.IsSeen, stickers.IsSeen));
        Press(Key.Enter);
        Assert.Equal("say in match", Pointers.Top(Find<InputField>().ScreenPosition)?.Name);
        Assert.False(list.IsSeen);
        new Script().Type(TextKey.Escape).Click("choose sticker").Finish();
        Press(Key.Enter);
        Assert.Equal((false, true), (stickers.IsSeen, Find<Chat>().inChat));
    }

    /// <summary>Who has written something fights on at once: the next keys are his hero's.</summary>
    [Fact]
    public void A_line_that_is_sent_gives_the_keys_back()
    {
        World.Run(1);
        Press(Key.Enter);
        Assert.True(Find<Chat>().inChat);
        new Script().Type("Left lane").Type(TextKey.Enter).Finish();
        Assert.False(Find<Chat>().inChat);
        Press(Key.C);
        Assert.True(Shown.Below<ItemBuyIngamePanel>().First().Below<Grid>().First().IsSeen);
        Press(Key.Enter);
        Assert.True(Find<Chat>().inChat);
    }

    /// <summary>The needle stands at the edge, in the goal's direction, and is gone where the goal can be seen.</summary>
    [Fact]
    public void A_needle_shows_the_way_to_what_cant_be_seen()
    {
        var goal = new Goal { TransformForTracking = new SceneObject("goal").Transform };
        var needle = Find<Needle>();
        Shown._Navigator.EnableObjectForTracking(goal);
        goal.TransformForTracking.Position = Me.meshTransform.Position;
        World.Turn();
        Assert.False(needle.IsActive);

        foreach (var (way, side) in ((Vector3, Vector2)[])[(Vector3.UnitX, new(1, 0)), (-Vector3.UnitX, new(-1, 0)),
            (Vector3.UnitZ, new(0, 1)), (-Vector3.UnitZ, new(0, -1))])
        {
            goal.TransformForTracking.Position = Me.meshTransform.Position + way * 90;
            World.Turn();
            Assert.True(needle.IsActive);
            var from = needle.ScreenPosition / Canvas.Window * 2 - Vector2.One;
            Assert.Equal(1, Vector2.Dot(from, side), 0.01f);
            var text = needle.Below<Label>().Single();
            Assert.True(Shown.Holds(text.ScreenPosition));
            Assert.DoesNotContain(Pointers.Top(text.ScreenPosition)?.Name ?? "", (string[])["minimap", "plant shop", "items"]);
        }

        // The seconds beside the clock stay readable.
        var seconds = Find<DetonationTimerUI>();
        seconds.SetActive(true);
        for (var turn = 0f; turn < MathF.Tau; turn += 0.05f)
        {
            goal.TransformForTracking.Position = Me.meshTransform.Position + new Vector3(MathF.Cos(turn), 0, MathF.Sin(turn)) * 90;
            World.Turn();
            Assert.False(seconds.Holds(needle.Below<Label>().Single().ToScreen(new(0, -12))));
        }
        Shown._Navigator.DisableObjectForTracking();
        World.Turn();
        Assert.False(needle.IsActive);
    }

    [Theory]
    [InlineData(40, 1, 1.8)]
    [InlineData(180, 1.8, 2)]
    [InlineData(900, 2.5, 2.2)]
    public void Heavier_blows_show_larger_numbers_for_longer(float damage, float seconds, float scale)
    {
        Assert.Equal(seconds, HUDMotion.Damage.Seconds(damage), 0.001f);
        Assert.Equal(scale, HUDMotion.Damage.Scale(damage), 0.001f);
    }

    sealed class Goal : IObjectForTracking
    {
        public required Transform TransformForTracking { get; init; }
    }

    sealed class Bomb(HeroInfo carrier) : IActivator
    {
        public Transform Transform { get; } = new SceneObject("bomb").Transform;
        public HeroInfo? Info => carrier;
        public HeroInfo? LastHeroOwnedInfo => carrier;
        public void SubscribeOnActivateEvent(Action<IActivator> handler) { }
        public void UnsubscribeOnActivateEvent(Action<IActivator> handler) { }
        public void SetTeam(GameVars.GameTeam team) { }
        public void TryToActivate(GameVars.GameTeam team, HeroInfo hero) => hero.InstantThrowingResult(false);
        public void DestroyTowerOnTouchDownAnimFinished() { }
        public void Throw(int playerID, bool manual, Vector3 point) { }
        public void ActivateRangeIndicator(bool active) { }
    }
}
