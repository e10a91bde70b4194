using System.Numerics;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>What the mouse means while an ability waits for an enemy.</summary>
public sealed class AimingTests : InWorld
{
    public AimingTests()
    {
        TestMatch.InYard(GameVars.TypeOfHero.cop, withPanels: true);
        World.Run(7);
    }

    static HeroInfo Me => GameManager.Instance!.playerHeroInfo!;
    static HeroInfo Dummy => GameVars.heroesList.Find(hero => hero.playerID == -2)!;

    static void Click(Vector3 place) =>
        Me.SetActionForActor(MouseInput.MouseInputButton.Left, GameVars.ClickState.down, new(Camera.Main!.ToScreen(place), 0));

    [Fact]
    public void A_click_beside_an_enemy_is_for_him_and_a_miss_is_told()
    {
        GameManager.Instance!.weaponActivate(1);
        World.Run(0.2);
        Assert.True(Me.RangeMarks!.Circle.IsActive);
        Assert.NotNull(GameManager.Instance.AimedAt);
        Assert.Equal(Localization.Localize("click_enemy"), TextCursorMessage.instance!.Text);

        Click(Me.meshTransform.Position + new Vector3(3, 0, 0));
        Assert.Null(Me.AttackTarget2);
        Assert.Equal(Localization.Localize("target_not_found_msg"), TextCursorMessage.instance.Text);

        Click(Dummy.meshTransform.Position + new Vector3(0, 0, -1.6f));
        Assert.Same(Dummy.meshTransform, Me.AttackTarget2);
        World.Run(5);
        Assert.False(Me.CanWeaponActivate(1));
        Assert.False(Me.RangeMarks.Circle.IsActive);
    }

    [Fact]
    public void The_button_of_what_is_aimed_stays_marked_while_he_strikes()
    {
        var plant = Prefabs.Instance!.Plants.First().Make(Me.meshTransform.Position + new Vector3(0, 0, -2)).Get<Plant>()!;
        plant.SetOwner(Dummy);
        World.Run(1);
        plant.maxHealth = plant.health = 50000;
        Me.AttackActor(plant, 0);
        World.Run(1);
        var blows = 0;
        Me.OnWeaponActivated += (slot, isChosen) => blows += slot == 0 && !isChosen ? 1 : 0;
        GameManager.Instance!.weaponActivate(1);
        World.Run(3);
        Assert.Equal((true, 1, "True False"), (blows > 0, Me.currentWeapon!.GUIicon, Marked()));
        GameManager.Instance.weaponActivate(1);
        World.Run(0.1);
        Assert.Equal("False False", Marked());

        static string Marked()
        {
            var controls = InGameUtils.GetInGameGUI()!.Controls;
            return string.Join(' ', new[] { 1, 2 }.Select(slot => ((SuperPowerAttackAdapter)controls.Ability(slot)).Control.IsOutlined));
        }
    }

    /// <summary>Also on a slow machine, which makes several steps for each picture.</summary>
    [Fact]
    public void What_is_dragged_by_the_mouse_flies_where_its_mark_points()
    {
        GameManager.Instance!.ChangeHero(GameVars.TypeOfHero.joffrey);
        World.Run(1);
        var slot = InGameUtils.GetInGameGUI()!.Controls.Ability(1);
        var middle = slot.ToScreen(slot.Area.Centre);
        Input.Press((int)MouseButton.Left, middle);
        World.Turn();
        Input.Move((int)MouseButton.Left, middle + new Vector2(30, 30));
        var mark = Me.RangeMarks!.Directional;
        var shown = Vector3.Zero;
        for (var picture = 0; picture < 5; picture++)
        {
            World.Play(2.5 * Clock.StepLength);
            shown = Vector3.Normalize(Vector3.TransformNormal(Vector3.UnitZ, Smooth.PlaceOf(mark.Transform)));
        }
        Assert.True(mark.IsActive);
        Assert.True(Vector3.Dot(shown, Vector3.Normalize(new(1, 0, 1))) > 0.99f, $"{shown}");
        Input.Release((int)MouseButton.Left, middle + new Vector2(30, 30));
        World.Turn();
        Assert.False(mark.IsActive);
    }

    /// <summary>A dash is for getting away, not for walking up to where it was pointed.</summary>
    [Fact]
    public void A_click_far_away_only_says_which_way()
    {
        GameManager.Instance!.ChangeHero(GameVars.TypeOfHero.chimney);
        World.Run(1);
        var start = Me.meshTransform.Position;
        GameManager.Instance.weaponActivate(2);
        Click(start + new Vector3(0, 0, 2.5f * Me.weapons[2]!.range));
        World.Run(1);
        Assert.Equal(Me.weapons[2]!.range, Vector3.Distance(start, Me.meshTransform.Position), 1f);
    }

    [Fact]
    public void A_direction_may_be_shown_by_a_click_on_a_hedge()
    {
        GameManager.Instance!.ChangeHero(GameVars.TypeOfHero.joffrey);
        World.Run(1);
        GameManager.Instance.weaponActivate(1);
        Click(new(-8, 0, -2));
        World.Run(1);
        Assert.False(Me.CanWeaponActivate(1));
    }

    [Theory]
    [InlineData("joffrey", 1)]
    [InlineData("fisherman", 1)]
    [InlineData("bo_ban", 1)]
    [InlineData("amy", 2)]
    public void Its_arrow_is_as_long_as_an_ability_reaches(string hero, int slot)
    {
        GameManager.Instance!.ChangeHero(Enum.Parse<GameVars.TypeOfHero>(hero));
        World.Run(1);
        Me.weapons[0]!.PermanentDisable = true;
        Assert.Equal("True False", $"{IsHurt(-1)} {IsHurt(3)}");

        bool IsHurt(float beyondTip)
        {
            Me.Vkf.Agent!.Warp(new(0, 0, -12));
            Me.weapons[slot]!.RemoveCooldown();
            World.Run(0.2);
            GameManager.Instance!.weaponActivate(slot);
            World.Run(0.1);
            var length = Me.RangeMarks!.Directional.Transform.LocalScale.Z;
            Dummy.Vkf.Agent!.Warp(Me.meshTransform.Position + new Vector3(0, 0, length + beyondTip));
            (Dummy.maxHealth, Dummy.health, Dummy.healthRegenrationValue) = (50000, 50000, 0);
            Me.AttackActorOnGround(Me.meshTransform.Position + new Vector3(0, 0, 5));
            World.Run(5);
            return Dummy.health < 50000;
        }
    }

    /// <summary>And not for a hero far behind him, after whom he would run. One who is a few steps away is worth them.</summary>
    [Theory]
    [InlineData("ninja", 16, "minion")]
    [InlineData("ninja", 8.5f, "hero")]
    [InlineData("amy", 16, "minion")]
    public void A_tap_is_for_whom_he_reaches(string hero, float distance, string struck)
    {
        GameManager.Instance!.ChangeHero(Enum.Parse<GameVars.TypeOfHero>(hero));
        ArenaMap.Singleton!.minionCreationTeamB[0].SendWave();
        World.Run(5);
        var minion = World.FindAll<HeroInfo>().Find(unit => unit.IsMinion())!;
        foreach (var other in World.FindAll<HeroInfo>().Where(unit => unit != Me))
        {
            other.Vkf.Agent!.Warp(other == minion ? new(0, 0, 4) : other == Dummy ? new(0, 0, -distance) : new(18, 0, 18));
            other.Owed.Stun();
            (other.maxHealth, other.health, other.healthRegenrationValue) = (50000, 50000, 0);
        }
        Me.Vkf.Agent!.Warp(default);
        Me.weapons[0]!.PermanentDisable = true;
        World.Run(0.3);
        var slot = InGameUtils.GetInGameGUI()!.Controls.Ability(1);
        var middle = slot.ToScreen(slot.Area.Centre);
        Input.Press((int)MouseButton.Left, middle);
        World.Turn();
        LetGo(middle);
        World.Run(3);
        Assert.Equal(struck, $"{(minion.health < 50000 ? "minion" : "")}{(Dummy.health < 50000 ? "hero" : "")}");
    }

    static readonly Vector2 drag = new(30, 30);

    static Vector2 Hold(int ability)
    {
        var slot = InGameUtils.GetInGameGUI()!.Controls.Ability(ability);
        var middle = slot.ToScreen(slot.Area.Centre);
        Input.Press((int)MouseButton.Left, middle);
        World.Turn();
        Input.Move((int)MouseButton.Left, middle + drag);
        World.Run(0.2);
        return middle + drag;
    }

    static void LetGo(Vector2 at)
    {
        Input.Release((int)MouseButton.Left, at);
        World.Run(0.3);
    }

    static bool MayCancel => InGameUtils.GetInGameGUI()!.Controls.Below<CancelAttackButton>().Single().IsActive;

    [Fact]
    public void A_power_up_that_comes_while_another_one_is_aimed_is_kept()
    {
        foreach (var (old, next) in (ReadOnlySpan<(PowerupBox.PowerupType, PowerupBox.PowerupType)>)
            [(PowerupBox.PowerupType.airStrike, PowerupBox.PowerupType.speedIncrease), (PowerupBox.PowerupType.slowEnemy, PowerupBox.PowerupType.airStrike)])
        {
            Me.powerupReceived(old);
            World.Run(2);
            var at = Hold(ObjectActor.PowerUpSlot);
            Assert.True(MayCancel && Me.RangeMarks!.Circle.IsActive);
            Me.powerupReceived(next);
            LetGo(at);
            Assert.Equal(next, Me.powerupType);
            Assert.False(MayCancel || Me.RangeMarks.Circle.IsActive || Me.RangeMarks.Area.IsActive);
        }
    }

    /// <summary>Another program, the menu, the right button: what he aimed isn't used.</summary>
    [Fact]
    public void Who_turns_to_something_else_while_he_aims_keeps_his_shot()
    {
        GameManager.Instance!.ChangeHero(GameVars.TypeOfHero.joffrey);
        World.Run(1);
        foreach (var turn in (Action[])[Input.ReleaseAll, () => Press(MouseButton.Right), () => Input.Press(Key.Escape)])
        {
            var at = Hold(1);
            Assert.True(MayCancel);
            turn();
            World.Run(0.2);
            Assert.False(InGameUtils.GetInGameGUI()!.IsMenuOpen);
            LetGo(at);
            Assert.True(Me.CanWeaponActivate(1) && !MayCancel && !Me.RangeMarks!.Directional.IsActive);
        }
    }

    static void Press(MouseButton button)
    {
        Input.Press((int)button, Canvas.Window / 2);
        World.Turn();
        Input.Release((int)button, Canvas.Window / 2);
    }

    /// <summary>A key strikes the chosen enemy at once, if the player likes that; a drag never does.</summary>
    [Fact]
    public void What_is_dragged_waits_until_it_is_let_go_also_after_a_key_was_pressed_in_vain()
    {
        GameManager.Instance!.ChangeHero(GameVars.TypeOfHero.joffrey);
        World.Run(1);
        GameManager.Instance.weaponActivate(1);
        GameManager.Instance.weaponActivate(1);
        Dummy.maxHealth = Dummy.health = 50000;
        Me.AttackActor(Dummy, 0);
        World.Run(2);
        var at = Hold(1);
        World.Run(2);
        Assert.True(Me.CanWeaponActivate(1));
        LetGo(at);
        World.Run(2);
        Assert.False(Me.CanWeaponActivate(1));
    }

    [Fact]
    public void Who_has_read_what_an_ability_does_and_walks_on_has_nothing_to_cancel()
    {
        GameManager.Instance!.ChangeHero(GameVars.TypeOfHero.joffrey);
        World.Run(1);
        var slot = InGameUtils.GetInGameGUI()!.Controls.Ability(1);
        var middle = slot.ToScreen(slot.Area.Centre);
        Input.Press((int)MouseButton.Left, middle);
        World.Run(1.5);
        Press(MouseButton.Right);
        Input.Move((int)MouseButton.Left, middle + drag);
        World.Run(0.2);
        LetGo(middle + drag);
        Assert.False(MayCancel);
    }

    [Fact]
    public void Who_only_reads_what_an_ability_does_keeps_it()
    {
        var slot = InGameUtils.GetInGameGUI()!.Controls.Ability(1);
        var middle = slot.ToScreen(slot.Area.Centre);
        Input.Press((int)MouseButton.Left, middle);
        World.Run(1.5);
        LetGo(middle);
        World.Run(2);
        Assert.Equal((true, 0), (Me.CanWeaponActivate(1), Me.currentWeapon!.GUIicon));
    }

    [Fact]
    public void Escape_puts_away_what_he_aims_before_it_opens_the_menu()
    {
        Tap(Key.Q);
        Tap(Key.Escape);
        Assert.Equal((0, false), (Me.currentWeapon!.GUIicon, InGameUtils.GetInGameGUI()!.IsMenuOpen));
        Tap(Key.Escape);
        Assert.True(InGameUtils.GetInGameGUI()!.IsMenuOpen);
    }

    [Fact]
    public void The_fallen_go_on_looking_elsewhere_when_they_press_the_small_map()
    {
        SavedPreferences.CameraLocked = true;
        Me.hit(1e6f, Dummy, EffectTypes.Type.shotStrike, 0, DamageType.True);
        World.Run(3);
        GameManager.Instance!.mapFollow!.Follow = false;
        GameManager.Instance.moveHeroFromMiniMap(default);
        Assert.False(GameManager.Instance.mapFollow.Follow);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void What_was_aimed_flies_whatever_else_he_was_told_meanwhile(int slot)
    {
        GameManager.Instance!.ChangeHero(GameVars.TypeOfHero.joffrey);
        World.Run(1);
        foreach (var order in (Action[])[() => InGameUtils.GetInGameGUI()!.Controls.Attack(0), () => GameManager.Instance.weaponActivate(3 - slot)])
        {
            Me.weapons[slot]!.RemoveCooldown();
            World.Run(0.1);
            var at = Hold(slot);
            order();
            World.Run(0.2);
            LetGo(at);
            World.Run(2);
            Assert.False(Me.CanWeaponActivate(slot));
        }
    }

    /// <summary>Else one could look for him with the pointer, and not walk up to him.</summary>
    [Fact]
    public void A_click_goes_through_whoever_hides()
    {
        var place = Dummy.meshTransform.Position;
        var pixel = Camera.Main!.ToScreen(place with { Y = 1 });
        Input.Move(0, pixel);
        World.Turn();
        Assert.Equal(PointerShape.Hand, Input.Shape);
        Dummy.setInvisibility(Dummy.gameTeam, isVisible: false);
        World.Turn();
        Assert.Equal(PointerShape.Arrow, Input.Shape);
        Me.SetActionForActor(MouseInput.MouseInputButton.Right, GameVars.ClickState.down, new(pixel, 0));
        World.Run(4);
        Assert.True(Vector3.Distance(Me.meshTransform.Position, place) < 4, $"{Me.meshTransform.Position}");
    }

    /// <summary>His own hero fights in front of them all the time.</summary>
    [Fact]
    public void Whom_a_click_attacks_is_pointed_out_also_behind_a_friend()
    {
        var place = Dummy.meshTransform.Position;
        Me.GetAttackOnStay!.IsOn = false;
        Me.Vkf.Agent!.Warp(place + Vector3.Normalize((Camera.Main!.Transform.Position - place) with { Y = 0 }) * 0.8f);
        World.Run(2);
        var pixel = Camera.Main.ToScreen(place with { Y = 0.6f });
        var (from, way) = Camera.Main.ScreenRay(pixel);
        Assert.True(Touch.Ray(from, way, 170, Layers.Mask("TeamA", "TeamB"), out var hit) && hit.Collider.Transform == Me.meshTransform);
        Input.Move(0, pixel);
        World.Turn();
        Assert.Equal(PointerShape.Hand, Input.Shape);
        Me.SetActionForActor(MouseInput.MouseInputButton.Right, GameVars.ClickState.down, new(pixel, 0));
        Assert.Equal(Dummy.meshTransform, Me.AttackTarget2);
    }

    [Fact]
    public void Who_is_stunned_while_he_aims_hears_it_and_keeps_his_shot()
    {
        GameManager.Instance!.ChangeHero(GameVars.TypeOfHero.joffrey);
        World.Run(1);
        var at = Hold(1);
        var stun = Me.Owed.Stun();
        LetGo(at);
        Assert.Equal(Localization.Localize("hero_stunned"), TextCursorMessage.instance!.Text);
        stun.Return();
        World.Run(2);
        Assert.True(Me.CanWeaponActivate(1));
    }

    [Fact]
    public void Whoever_tries_the_left_button_hears_of_the_right_one_until_he_has_used_it()
    {
        Assert.Equal(Localization.Localize("help_move"), AnswerTo(MouseButton.Left));
        Assert.Equal("", AnswerTo(MouseButton.Right));
        Assert.Equal("", AnswerTo(MouseButton.Left));

        static string AnswerTo(MouseButton button)
        {
            TextCursorMessage.instance!.Text = "";
            Input.Press((int)button, Canvas.Window * 0.6f);
            World.Turn();
            Input.Release((int)button, Canvas.Window * 0.6f);
            World.Turn();
            return TextCursorMessage.instance.Text;
        }
    }

    [Fact]
    public void Whatever_the_dead_want_they_hear_why_not()
    {
        Me.hit(1e6f, Dummy, EffectTypes.Type.shotStrike, 0, DamageType.True);
        World.Run(0.5);
        foreach (var want in (Action[])[() => GameManager.Instance!.weaponActivate(1), GameManager.Instance!.itemActivate])
        {
            TextCursorMessage.instance!.Text = "";
            want();
            Assert.Equal(Localization.Localize("hero_dead"), TextCursorMessage.instance.Text);
        }
    }

    [Fact]
    public void Who_holds_the_key_sees_his_hero_come_back_to_life()
    {
        SavedPreferences.CameraLocked = false;
        Me.hit(1e6f, Dummy, EffectTypes.Type.shotStrike, 0, DamageType.True);
        World.Run(0.5);
        Input.Press(Key.Space);
        for (var tenth = 0; tenth < 600 && Me.dead; tenth++)
            World.Run(0.1);
        World.Run(1);
        Assert.True(GameManager.Instance!.mapFollow!.Follow);
        Input.Release(Key.Space);
        World.Turn();
        Assert.False(GameManager.Instance.mapFollow.Follow);
    }

    [Fact]
    public void Beside_a_protected_building_the_tower_key_says_what_has_to_fall_first()
    {
        var tower = ArenaMap.Singleton!.Towers[0];
        tower.invulnerable = true;
        Me.Vkf.Agent!.Warp(tower.meshTransform.Position - new Vector3(0, 0, 8));
        World.Run(0.5);
        foreach (var (place, text) in ((int, string)[])[(1, "still_protected"), (3, "book_protects")])
        {
            tower.laneIndex = place;
            InGameUtils.GetInGameGUI()!.Controls.Attack(2);
            Assert.Equal(Localization.Localize(text), TextCursorMessage.instance!.Text);
        }
    }

    /// <summary>The first press is over when a click has sent him to somebody else.</summary>
    [Fact]
    public void The_same_attack_key_works_again_after_a_click()
    {
        InGameUtils.GetInGameGUI()!.Controls.Attack(0);
        var first = Me.AttackTarget2!;
        var other = World.FindAll<ObjectActor>().First(unit => unit.meshTransform != first && unit.gameTeam != Me.gameTeam && unit.IsAttackable());
        Me.AttackTarget2 = other.meshTransform;
        Me.Vkf.InAttack = true; // a strike is brought to its end first
        InGameUtils.GetInGameGUI()!.Controls.Attack(0);
        Assert.Same(first, Me.AttackTarget2);
        Me.moveToPosition(Me.meshTransform.Position + new Vector3(0, 0, -6)); // the later order counts
        Me.Vkf.InAttack = false;
        World.Run(0.2);
        Assert.Null(Me.AttackTarget2);
    }

    /// <summary>At whatever moment of a strike, and of the time until the next, he presses.</summary>
    [Fact]
    public void Who_fights_turns_to_another_by_key()
    {
        var other = GameVars.heroesList.Find(hero => hero.playerID == -1)!;
        foreach (var foe in (HeroInfo[])[Dummy, other])
            (foe.maxHealth, foe.health) = (1e6f, 1e6f);
        Beside(Dummy, 2);
        for (var moment = 0; moment < 8; moment++)
        {
            Beside(other, 20);
            Me.AttackActor(Dummy, 0);
            World.Run(2.5 + moment * 0.13);
            Assert.Same(Dummy.meshTransform, Me.AttackTarget2);
            Beside(other, -1.5f);
            InGameUtils.GetInGameGUI()!.Controls.Attack(0);
            World.Run(1);
            Assert.Same(other.meshTransform, Me.AttackTarget2);
        }

        static void Beside(HeroInfo foe, float away)
        {
            foe.Vkf.Agent!.Warp(Me.meshTransform.Position + new Vector3(away, 0, 0));
            foe.SetTargetPosition(foe.meshTransform.Position);
            World.Run(0.1);
        }
    }

    /// <summary>The right button or an arrow key stays down. What is held longer than an ability doesn't put it away again.</summary>
    [Theory]
    [InlineData("cop", 1)]
    [InlineData("joffrey", 1)]
    [InlineData("butcher", 2)]
    public void Who_goes_on_walking_can_aim_and_use_an_ability(string hero, int slot)
    {
        GameManager.Instance!.ChangeHero(Enum.Parse<GameVars.TypeOfHero>(hero));
        World.Run(1);
        foreach (var isMouse in (bool[])[true, false])
        {
            Me.Vkf.Agent!.Warp(Dummy.meshTransform.Position + new Vector3(0, 0, -5));
            Me.weapons[slot]!.RemoveCooldown();
            World.Run(2);
            var away = Camera.Main!.ToScreen(Me.meshTransform.Position + new Vector3(3, 0, -5));
            Input.Move(0, away);
            if (isMouse)
                Input.Press((int)MouseButton.Right, away);
            else
                Input.Press(Key.Down);
            World.Run(0.3);
            Tap(ActionKeys.Abilities[slot - 1]);
            World.Run(0.2);
            var at = Camera.Main!.ToScreen(Dummy.meshTransform.Position);
            Input.Press(0, at);
            // Pictures come faster than steps.
            for (var picture = 0; picture < 3; picture++)
            {
                World.Play(Clock.StepLength / 3);
                World.EndFrame();
            }
            Input.Release(0, at);
            Input.Move(0, away);
            World.Run(1);
            Assert.False(Me.CanWeaponActivate(slot));
            Input.ReleaseAll();
        }
    }

    [Fact]
    public void A_click_on_the_ground_puts_away_what_he_aims_also_while_he_strikes()
    {
        GameManager.Instance!.ChangeHero(GameVars.TypeOfHero.joffrey);
        World.Run(1);
        SavedPreferences.SmartCast = false;
        (Dummy.maxHealth, Dummy.health) = (1e6f, 1e6f);
        Me.AttackActor(Dummy, 0);
        for (var step = 0; step < 300 && !Me.Vkf.InAttack; step++)
            World.Turn();
        Tap(Key.W);
        Assert.True(Me.RangeMarks!.Circle.IsActive);
        var place = Camera.Main!.ToScreen(Me.meshTransform.Position + new Vector3(0, 0, -4));
        Input.Press((int)MouseButton.Right, place);
        World.Turn();
        Input.Release((int)MouseButton.Right, place);
        World.Run(1);
        Assert.Equal(0, Me.currentWeapon!.GUIicon);
        Assert.False(Me.RangeMarks.Circle.IsActive);
    }

    /// <summary>The ability is for a place, his other button for whoever stands there.</summary>
    [Fact]
    public void A_right_click_on_an_enemy_attacks_him_whatever_is_in_hand()
    {
        GameManager.Instance!.ChangeHero(GameVars.TypeOfHero.joffrey);
        World.Run(1);
        Tap(Key.W);
        var at = Camera.Main!.ToScreen(Dummy.meshTransform.Position with { Y = 1 });
        Input.Move(0, at);
        Input.Press((int)MouseButton.Right, at);
        World.Turn();
        Input.Release((int)MouseButton.Right, at);
        World.Turn();
        Assert.Same(Dummy.meshTransform, Me.AttackTarget2);
        Assert.Equal(0, Me.currentWeapon!.GUIicon);
    }

    /// <summary>He isn't stunned, and will do it when he has landed.</summary>
    [Fact]
    public void Orders_during_a_leap_are_no_mistake()
    {
        GameManager.Instance!.ChangeHero(GameVars.TypeOfHero.butcher);
        World.Run(1);
        (Dummy.maxHealth, Dummy.health) = (1e6f, 1e6f);
        Leap();
        Tap(Key.A);
        Assert.Equal("", TextCursorMessage.instance!.Text);
        World.Run(1.5);
        Assert.Same(Dummy.meshTransform, Me.AttackTarget2);

        Leap();
        var ahead = Camera.Main!.ToScreen(Me.meshTransform.Position + new Vector3(3, 0, 0));
        Input.Press((int)MouseButton.Right, ahead);
        World.Turn();
        Input.Release((int)MouseButton.Right, ahead);
        Assert.Equal("", TextCursorMessage.instance.Text);

        static void Leap()
        {
            Me.CancelAttack();
            Me.weapons[2]!.RemoveCooldown();
            World.Run(1);
            Me.ActivateWeapon(2);
            Me.AttackActorOnGround(Dummy.meshTransform.Position + new Vector3(0, 0, -3));
            for (var step = 0; step < 90 && !Me.IsDisabled; step++)
                World.Turn();
            Assert.True(Me.IsDisabled);
            TextCursorMessage.instance!.Text = "";
        }
    }

    [Fact]
    public void A_double_click_on_a_power_up_isnt_told_that_the_slot_is_empty()
    {
        Me.powerupReceived(PowerupBox.PowerupType.mines);
        World.Run(1);
        var hand = new Script();
        hand.Click("ability R").Click("ability R").Finish();
        Assert.Null(Me.weapons[ObjectActor.PowerUpSlot].OrNull());
        Assert.NotEqual(Localization.Localize("no_power_up"), TextCursorMessage.instance!.Text);
        World.Run(1);
        hand.Click("ability R").Finish();
        Assert.Equal(Localization.Localize("no_power_up"), TextCursorMessage.instance.Text);
    }

    [Fact]
    public void Who_attacks_by_key_on_his_way_has_put_away_what_he_aimed()
    {
        GameManager.Instance!.ChangeHero(GameVars.TypeOfHero.joffrey);
        World.Run(1);
        Me.Vkf.Agent!.Warp(Dummy.meshTransform.Position + new Vector3(0, 0, -17));
        World.Run(1);
        Me.moveToPosition(Me.meshTransform.Position + new Vector3(0, 0, 8));
        Tap(Key.W);
        Assert.True(Me.RangeMarks!.Circle.IsActive);
        Tap(Key.A);
        Assert.Equal(0, Me.currentWeapon!.GUIicon);
        Assert.False(Me.RangeMarks.Circle.IsActive);
    }

    static void Tap(Key key)
    {
        Input.Press(key);
        World.Turn();
        Input.Release(key);
        World.Turn();
    }

    [Fact]
    public void Before_the_match_begins_every_key_says_that_it_is_too_early()
    {
        Scenes.Load(Practice.Name);
        World.Run(1);
        foreach (var key in (Key[])[.. ActionKeys.Abilities, .. ActionKeys.Attacks, ActionKeys.PowerUp, ActionKeys.Plant])
        {
            TextCursorMessage.instance!.Text = "";
            Input.Press(key);
            World.Turn();
            Input.Release(key);
            World.Turn();
            Assert.Equal(Localization.Localize("wait_for_team"), TextCursorMessage.instance.Text);
        }
    }

    /// <summary>People hold a button down for a tenth of a second. He runs on meanwhile, and the ground behind him isn't meant, nor that before him.</summary>
    [Theory, InlineData(-0.3f), InlineData(1.1f)]
    public void Who_runs_from_under_a_click_is_attacked_all_the_same(float ahead)
    {
        Me.Vkf.Agent!.Warp(default);
        Dummy.Vkf.Agent!.Warp(new(-3, 0, -5));
        World.Run(2);
        Dummy.WalkTo(new(9, 0, -5));
        World.Run(0.8);
        HoldOn(Dummy.meshTransform.Position + new Vector3(ahead, 0.8f, 0));
        World.Run(0.2);
        Assert.Same(Dummy.meshTransform, Me.AttackTarget2);
        Input.ReleaseAll();
    }

    /// <summary>During a click on the ground the view brings buildings and plants under the pointer. Nobody aims ahead of those.</summary>
    [Fact]
    public void A_click_beside_what_stands_there_is_no_attack_on_it()
    {
        Me.Vkf.Agent!.Warp(default);
        World.Run(1);
        HoldOn(new(4, 0, -4));
        Prefabs.Instance!.Plants.First().Make(new Vector3(4, 0, -4)).Get<Plant>()!.SetOwner(Dummy);
        World.Run(0.2);
        Input.ReleaseAll();
        Assert.Null(Me.AttackTarget2);
    }

    /// <summary>The body that keeps others from walking through a tower is wider than the tower in places.</summary>
    [Fact]
    public void Whoever_is_seen_beside_a_tower_is_meant_by_a_click()
    {
        var tower = ObjectActor.All.OfType<ObjectBuilding>().First(building => building.gameTeam != Me.gameTeam && building.IsTower());
        Me.Vkf.Agent!.Warp(tower.meshTransform.Position + new Vector3(-4, 0, -10));
        var (met, seen) = (0, 0);
        foreach (var across in new[] { -2.5f, -2, 2, 2.5f })
        {
            Dummy.Vkf.Agent!.Warp(tower.meshTransform.Position + new Vector3(across, 0, 2.5f));
            World.Run(1);
            var figure = Dummy.mesh.GetAll<Figure>()[0];
            foreach (var pixel in figure.Shape.Points.Take(100).Select(point => Camera.Main!.ToScreen(figure.Transform.ToWorld(point * 0.95f))).Where(IsBesideTower))
            {
                Me.AttackTarget2 = null;
                Me.SetActionForActor(MouseInput.MouseInputButton.Right, GameVars.ClickState.down, new(pixel, 0));
                (met, seen) = (met + (Me.AttackTarget2 == Dummy.meshTransform ? 1 : 0), seen + 1);
            }
        }
        Assert.True(seen > 50 && met > seen * 0.95f, $"{met} of {seen}");

        bool IsBesideTower(Vector2 pixel)
        {
            var ((from, way), distance) = (Camera.Main!.ScreenRay(pixel), 170f);
            return !tower.mesh.GetAll<Figure>().Any(part => part.IsOn && part.Meets(from, way, ref distance));
        }
    }

    /// <summary>Behind his body the pointer is at the tower's foot, where nobody can stand.</summary>
    [Fact]
    public void A_leap_onto_somebody_before_a_tower_needs_no_care()
    {
        var tower = ObjectActor.All.OfType<ObjectBuilding>().First(building => building.gameTeam != Me.gameTeam && building.IsTower());
        GameManager.Instance!.ChangeHero(GameVars.TypeOfHero.butcher);
        World.Run(1);
        Assert.True(Walking.Nearest(tower.meshTransform.Position - Vector3.UnitZ, 5, out var foot));
        Dummy.Vkf.Agent!.Warp(foot);
        Me.Vkf.Agent!.Warp(foot + new Vector3(-3, 0, -4));
        World.Run(1);
        Tap(Key.W);
        Click(Dummy.meshTransform.Position + Vector3.UnitY * 1.2f);
        Assert.NotNull(Me.AttackTarget2);
    }

    /// <summary>The view goes with him, so somebody comes under a pointer that nobody has moved. Who runs away would stop and fight.</summary>
    [Fact]
    public void Who_holds_the_button_to_walk_goes_past_his_foes()
    {
        Me.Vkf.Agent!.Warp(new(-8, 0, -6));
        Dummy.Vkf.Agent!.Warp(new(1, 0, -6));
        World.Run(2);
        HoldOn(Me.meshTransform.Position + new Vector3(5, 0, 0));
        World.Run(2.5);
        Assert.True(Me.meshTransform.Position.X > 0, $"He is still at {Me.meshTransform.Position}.");
        Input.Move(0, Camera.Main!.ToScreen(Dummy.meshTransform.Position + Vector3.UnitY));
        World.Run(0.1);
        Assert.Same(Dummy.meshTransform, Me.AttackTarget2);
        Input.ReleaseAll();
    }

    /// <summary>Neither into the fire of a tower that can't be harmed yet, nor to where somebody stood before he used an ability on him.</summary>
    [Fact]
    public void A_held_button_leads_nobody_to_the_ground_behind_his_foe()
    {
        var tower = ObjectActor.All.OfType<ObjectBuilding>().First(building => building.gameTeam != Me.gameTeam && building.IsTower());
        tower.invulnerable = true;
        var place = tower.meshTransform.Position + new Vector3(-4, 0, -12);
        Me.Vkf.Agent!.Warp(place);
        World.Run(1);
        HoldOn(tower.meshTransform.Position + Vector3.UnitY);
        World.Run(1);
        Assert.Equal(0, Vector3.Distance(place, Me.meshTransform.Position), 0.5f);
        Input.ReleaseAll();

        Dummy.Vkf.Agent!.Warp(place + new Vector3(-3, 0, -3));
        World.Run(1);
        HoldOn(Dummy.meshTransform.Position + Vector3.UnitY);
        Tap(Key.Q);
        World.Run(2);
        Assert.Equal((false, Dummy.meshTransform), (Me.CanWeaponActivate(1), Me.AttackTarget2));
        Input.ReleaseAll();
    }

    /// <summary>Whoever holds the button on a wave wants to fight it, not to walk through it to the next tower.</summary>
    [Fact]
    public void Who_holds_the_button_on_somebody_who_falls_stays_there()
    {
        Me.Vkf.Agent!.Warp(default);
        Dummy.Vkf.Agent!.Warp(new(3, 0, -5));
        World.Run(2);
        HoldOn(Dummy.meshTransform.Position + Vector3.UnitY);
        World.Run(1);
        var place = Me.meshTransform.Position;
        Dummy.hit(99999, Me, EffectTypes.Type.shotStrike, 0, DamageType.Physical);
        World.Run(2);
        Assert.Equal(0, Vector3.Distance(place, Me.meshTransform.Position), 0.5f);
        Input.ReleaseAll();
    }

    /// <summary>The hero still has the last one as his target for a moment, and the press is for the next one.</summary>
    [Fact]
    public void An_ability_called_for_right_after_a_kill_stays_in_hand()
    {
        Me.Vkf.Agent!.Warp(default);
        Dummy.Vkf.Agent!.Warp(new(3, 0, -5));
        World.Run(1);
        Me.AttackActor(Dummy, 0);
        World.Run(1);
        Dummy.hit(99999, Me, EffectTypes.Type.shotStrike, 0, DamageType.Physical);
        Tap(Key.Q);
        World.Run(1);
        Assert.Equal((1, null), (Me.currentWeapon!.GUIicon, Me.AttackTarget2));
    }

    /// <summary>For that moment nobody can harm him. She is fighting him already, unless she has stood aside, and there is another one further away.</summary>
    [Theory]
    [InlineData("blow", false)]
    [InlineData("finger", false)]
    [InlineData("finger", true)]
    [InlineData("key", true)]
    [InlineData("click", false)]
    public void What_is_pressed_while_a_foe_leaps_is_for_him(string how, bool fights)
    {
        GameManager.Instance!.ChangeHero(GameVars.TypeOfHero.grandma);
        World.Run(1);
        var other = GameVars.heroesList.Find(hero => hero.playerID == -3)!;
        foreach (var (hero, place) in (ReadOnlySpan<(HeroInfo, Vector3)>)[(Me, new(0, 0, -10)), (Dummy, new(1, 0, -7.5f)), (other, new(-13, 0, 2))])
        {
            hero.Vkf.Agent!.Warp(place);
            (hero.maxHealth, hero.health, hero.healthRegenrationValue) = (50000, 50000, 0);
        }
        Me.GetAttackOnStay!.IsOn = fights;
        World.Run(1.5);
        var leap = Dummy.Owed.Protect();
        World.Run(0.1);
        var before = Dummy.health;
        if (how is "finger")
        {
            var button = InGameUtils.GetInGameGUI()!.Controls.Ability(1);
            Input.Press((int)MouseButton.Left, button.ToScreen(button.Area.Centre));
            World.Turn();
            LetGo(button.ToScreen(button.Area.Centre));
        }
        else
            Tap(how is "blow" ? Key.A : Key.Q);
        if (how is "click")
            Click(Dummy.meshTransform.Position + new Vector3(3, 0, 0)); // where he was as the finger began to move
        World.Run(0.4);
        leap.Return();
        World.Run(2);
        Assert.Equal((true, how is "blow", 50000), (Dummy.health < before, Me.CanWeaponActivate(1), other.health));
    }

    /// <summary>He is seen before a place far behind him, and a tenth of a second later two metres lower.</summary>
    [Theory, InlineData(1, 0), InlineData(1, 0.1), InlineData(2, 0), InlineData(2, 0.1)]
    public void A_click_on_somebody_who_has_been_thrown_up_is_for_him(int slot, double late)
    {
        GameManager.Instance!.ChangeHero(GameVars.TypeOfHero.grandma);
        World.Run(1);
        Me.Vkf.Agent!.Warp(Dummy.meshTransform.Position + new Vector3(0, 0, -6));
        Me.autoAttack = false;
        GameManager.Instance.weaponActivate(slot);
        new KnockUp(new() { PushForce = 7, PushSpeed = 50 }).Execute(default, Dummy.meshTransform);
        World.Run(0.2);
        var seen = Camera.Main!.ToScreen(Dummy.meshTransform.Position + Vector3.UnitY);
        World.Run(late);
        var place = Dummy.meshTransform.Position;
        Assert.InRange(place.Y, 3, 8);
        Me.SetActionForActor(MouseInput.MouseInputButton.Left, GameVars.ClickState.down, new(seen, 0));
        Assert.Equal(slot == 1, Me.AttackTarget2 == Dummy.meshTransform);
        Assert.Equal(0, Vector3.Distance(Me.AttackTarget2!.Position with { Y = 0 }, place with { Y = 0 }), 0.1f);
    }

    /// <summary>Whom he has only used an ability on he doesn't follow, nor anybody when a held button has led him away meanwhile.</summary>
    [Theory, InlineData(true), InlineData(false), InlineData(true, true)]
    public void An_ability_in_a_chase_doesnt_end_it(bool isChase, bool isLedAway = false)
    {
        GameManager.Instance!.ChangeHero(GameVars.TypeOfHero.grandma);
        World.Run(1);
        Me.Vkf.Agent!.Warp(Dummy.meshTransform.Position + new Vector3(0, 0, -4));
        Dummy.health = Dummy.maxHealth = 50000;
        if (isChase)
            Me.AttackActor(Dummy, 0);
        World.Run(0.8);
        Dummy.WalkTo(Dummy.meshTransform.Position + new Vector3(0, 0, 20));
        Me.useSmartCast = true;
        Me.ActivateWeapon(1);
        if (isLedAway)
            Me.Steer(Me.meshTransform.Position + new Vector3(0, 0, -8));
        World.Run(6);
        Assert.False(Me.CanWeaponActivate(1));
        Assert.Equal(isChase && !isLedAway, Me.AttackTarget2 == Dummy.meshTransform);
    }

    /// <summary>He would turn round and leave his lane for it.</summary>
    [Theory, InlineData(16, false), InlineData(1.5f, true)]
    public void The_key_for_minions_takes_a_plant_only_in_reach(float away, bool isTaken)
    {
        Me.Vkf.Agent!.Warp(default);
        Dummy.Vkf.Agent!.Warp(new(0, 0, -4));
        Dummy.type = GameVars.TypeOfActor.minion;
        var plant = Prefabs.Instance!.Plants.First().Make(new Vector3(0, 0, away)).Get<Plant>()!;
        plant.SetOwner(Dummy);
        World.Run(0.5);
        Assert.Same(isTaken ? plant : Dummy, new MinionAttackTagetFinderByDisntace().FindTarget([plant, Dummy], Me));
    }

    static void HoldOn(Vector3 place)
    {
        var pixel = Camera.Main!.ToScreen(place);
        Input.Move(0, pixel);
        Input.Press((int)MouseButton.Right, pixel);
        World.Turn();
    }
}
