using System.Numerics;
using System.Text.RegularExpressions;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>A lesson is the player's: as long as he stands there, nobody else finishes it for him.</summary>
public partial class WaitingTests : InWorld
{
    const int lessonsOfOne = 11, lessonsOfTwo = 18;

    static readonly Type[] films =
        [typeof(TutorialFightWithSPWellDone), typeof(TutorialWelcome4Level2), typeof(MidLinePresentation), typeof(IntroduceEnemyWave), typeof(PowerUpUsedSuccesfully)];

    static TutorialTaskManager Lessons => TutorialTaskManager.Instance!;

    static Pupil Begin(string level)
    {
        TestMatch.Prepare();
        GameVars.wUI = true;
        LevelOne.Register();
        LevelTwo.Register();
        LevelThree.Register();
        Scenes.Load(level);
        World.Run(1);
        return World.Find<Pupil>()!;
    }

    public static TheoryData<string, int> All
    {
        get
        {
            TheoryData<string, int> all = [];
            foreach (var (level, lessons) in new[] { ("level_1", lessonsOfOne), ("level_2", lessonsOfTwo) })
                for (var lesson = 0; lesson < lessons; lesson++)
                    all.Add(level, lesson);
            return all;
        }
    }

    [Theory, MemberData(nameof(All))]
    public void Nobody_finishes_it_for_him(string level, int number)
    {
        const int idle = 150;
        var pupil = Begin(level);
        var lesson = Lessons._tutorialTasks[number];
        for (var step = 0; step < 45000 && Lessons.Current != lesson; step++)
            World.Run(0.02f);
        Assert.Equal(lesson, Lessons.Current);
        pupil.IsOn = false;
        var hero = GameManager.Instance!.playerHeroInfo!;
        hero.ResetAllTargetSetup();
        hero.moveToPosition(hero.meshTransform.Position);
        Localization.currentLanguage = "German";
        HashSet<string> wrong = [];
        for (var second = 0; second < idle && Lessons.Current == lesson; second++)
        {
            if (second % 3 == 0)
                wrong.UnionWith(OtherKeys());
            if (UITutorialControl.instance!.IsReading)
                UITutorialControl.instance.PressAnywhere();
            World.Run(1);
        }
        Assert.Equal(films.Contains(lesson.GetType()), Lessons.Current != lesson);
        Found.Nothing(wrong);
    }

    /// <summary>Sentences that name a key while another one is lit. In German no word is a single letter: what stands alone is a key.</summary>
    static IEnumerable<string> OtherKeys() =>
        UITutorialControl.instance!.Keys is not { IsActive: true, Target: { } lit } || KeysIn(lit.Below<Label>().Where(label => label.IsSeen)) is not { Length: > 0 } right ? []
        : from canvas in World.Roots.OfType<Canvas>()
          from label in canvas.Below<Label>()
          where label.IsSeen && label.Text.Contains(' ') && KeysIn([label]) is { Length: > 0 } named && !named.Intersect(right).Any()
          select $"\"{label.Text}\" names another key than {string.Join(' ', right)}, which is lit for what there is to do: ActionKeys has them by what they do";

    static string[] KeysIn(IEnumerable<Label> labels) => [.. labels.SelectMany(label => Key().Matches(label.Text)).Select(key => key.Value)];

    [GeneratedRegex(@"(?<!\w)[A-Z](?!\w)")]
    private static partial Regex Key();

    /// <summary>Developers pass over lessons, which go on listening.</summary>
    [Fact]
    public void Only_the_lesson_that_is_given_leads_on()
    {
        Begin("level_1").IsOn = false;
        var passedOver = Lessons.Current!;
        Lessons.ShowNextTask();
        var given = Lessons.Current;
        passedOver.MissionComplete();
        Assert.Equal(given, Lessons.Current);
        given!.MissionComplete();
        Assert.NotEqual(given, Lessons.Current);
    }

    [Fact]
    public void Whoever_has_missed_gets_another_box_and_aims_anew()
    {
        var pupil = Begin("level_1");
        var hero = GameManager.Instance!.playerHeroInfo!;
        Until(() => Lessons.Current is UsePowerUpFromFight && HasPowerUp());
        pupil.IsOn = false;
        for (var box = 1; box <= 2; box++)
        {
            World.Run(1);
            GameManager.Instance.weaponActivate(ObjectActor.PowerUpSlot);
            World.Run(1);
            Assert.True(HasPowerUp()); // it waits for a place
            hero.AttackActorOnGround(hero.meshTransform.Position + new Vector3(-6, 0, -6));
            Until(() => !HasPowerUp());
            Until(() =>
            {
                if (LookAtArrow.Instance!.transformTarget is { } way)
                    hero.moveToPosition(way.Position);
                return HasPowerUp();
            });
        }

        bool HasPowerUp() => hero.weapons[ObjectActor.PowerUpSlot].OrNull() is not null;
    }

    static void Until(Func<bool> holds)
    {
        for (var step = 0; step < 2000 && !holds(); step++)
            World.Run(0.1f);
        Assert.True(holds());
    }

    static HeroInfo BeginAlone(string lesson)
    {
        TestMatch.Prepare();
        GameVars.wUI = true;
        LessonBook.Register();
        Scenes.Load(LessonBook.SceneOf(lesson));
        World.Run(1);
        return GameManager.Instance!.playerHeroInfo!;
    }

    /// <summary>The mayor has asked him not to hit back: he stays where he is, and who stands beside him loses nothing.</summary>
    [Fact]
    public void Who_learns_to_strike_is_left_alone()
    {
        var pupil = Begin("level_1");
        Until(() => Lessons.Current is TutorialLetsFight);
        pupil.IsOn = false;
        var hero = GameManager.Instance!.playerHeroInfo!;
        hero.ResetAllTargetSetup();
        hero.moveToPosition(hero.meshTransform.Position);
        var minion = World.FindAll<HeroInfo>().First(one => one.IsMinion()).meshTransform;
        var (stands, lost) = (minion.Position, 0f);
        hero.DamageRecieved += (_, blow) => lost += blow.Damage;
        World.Run(10);
        Assert.InRange(Vector3.Distance(stands, minion.Position), 0, 0.5f);
        hero.moveToPosition(minion.Position - new Vector3(1, 0, 1));
        World.Run(10);
        Assert.Equal(0, lost);
    }

    /// <summary>The glove would point at nothing.</summary>
    [Theory]
    [InlineData(nameof(ByPlantFromShop))]
    [InlineData(nameof(HealingPlantTask))]
    public void Plants_that_are_to_be_bought_stay_in_sight(string lesson)
    {
        var hero = BeginAlone(lesson);
        Until(() =>
        {
            if (LookAtArrow.Instance!.transformTarget is { } way && !UITutorialControl.BlockRaycast)
                hero.moveToPosition(way.Position);
            return UITutorialControl.instance!.Keys.IsActive;
        });
        World.Run(1);
        new Script().Click("plants").Finish();
        World.Run(1);
        Assert.Contains(GameManager.Instance!.GetInGameGUI!.PlantsUI.Below<ShopItemObject>(), tile => tile.IsSeen);
    }

    /// <summary>Wherever he stands: beyond the place where they come from, or far behind. And the lit key works from there.</summary>
    [Theory]
    [InlineData(6)]
    [InlineData(-20)]
    public void Own_minions_fight_beside_the_player(float place)
    {
        const float beside = 12;
        var hero = BeginAlone(nameof(MinionOrganizedFight));
        hero.Vkf.Agent!.Warp(new(place, 0, place));
        hero.moveToPosition(new(place, 0, place));
        World.Run(30);
        Assert.InRange(World.FindAll<HeroInfo>().Count(one => one.IsMinion() && one.gameTeam == hero.gameTeam
            && Vector3.Distance(one.meshTransform.Position, hero.meshTransform.Position) < beside), 3, 4);
        hero.Vkf.Agent!.Warp(new(-24, 0, -24));
        Assert.True(UITutorialControl.instance!.Keys.IsActive);
        GameManager.Instance!.GetInGameGUI!.Controls.Attack(1);
        World.Run(0.2f);
        Assert.NotNull(hero.AttackTarget2);
    }

    /// <summary>The glove taps at the button, and so do many players: that throws it at once.</summary>
    [Fact]
    public void A_box_can_be_thrown_by_its_button()
    {
        BeginAlone(nameof(UsePowerUp));
        Until(() => Lessons.Current is UsePowerUp && UITutorialControl.instance!.Keys.IsActive);
        new Script().Click("ability R").Finish();
        Until(() => Lessons.Current is null);
    }

    /// <summary>First the key, then whom to click; and the key again for those who have put the ability away.</summary>
    [Theory]
    [InlineData(nameof(TutorialFightWithSP), 1)]
    [InlineData(nameof(TutorialFightGroundableSP), 2)]
    public void After_the_key_comes_the_click(string lesson, int slot)
    {
        var hero = BeginAlone(lesson);
        var page = UITutorialControl.instance!;
        for (var press = 0; press < 3; press++)
        {
            World.Run(15);
            Assert.Equal((press % 2 == 0, press % 2 == 1), (page.Keys.IsActive, page.Click.IsActive));
            if (press == 1 && slot == 2)
            {
                // Somebody speaks right there, and can be read.
                var foe = World.FindAll<HeroInfo>().First(one => one.IsMinion()).meshTransform;
                hero.Vkf.Agent!.Warp(foe.Position - new Vector3(4, 0, 4));
                World.Run(2);
                page.Conversation.SetConversationBox(foe, "lesson_dentures");
                World.Run(0.5f);
                Assert.InRange(page.Click.ToScreen(page.Click.Area.Max).Y, 0, page.Conversation.ToScreen(page.Conversation.Area.Min).Y);
            }
            GameManager.Instance!.weaponActivate(slot);
        }
        Assert.InRange(hero.weapons[slot]!.cooldown, 0, 2); // a miss costs no more
        GameManager.Instance!.weaponActivate(slot);
        GameManager.Instance.GetInGameGUI!.Controls.Attack(1);
        World.Run(1);
        Assert.True(page.Keys.IsActive); // also for those who have pressed another key
    }

    /// <summary>But not in a film.</summary>
    [Theory]
    [InlineData("level_1", true)]
    [InlineData("level_2", false)]
    public void Orders_go_through_what_is_said(string level, bool walks)
    {
        Begin(level).IsOn = false;
        var (hero, balloon) = (GameManager.Instance!.playerHeroInfo!, UITutorialControl.instance!.Conversation);
        hero.ResetAllTargetSetup();
        hero.moveToPosition(hero.meshTransform.Position);
        Until(() => balloon.IsActive);
        World.Run(0.5f);
        var (stands, at) = (hero.meshTransform.Position, balloon.ToScreen(balloon.Area.Centre));
        Input.Move(0, at);
        World.Run(0.1f);
        Assert.True(UITutorialConversationBox.IsAt(at));
        Input.Press((int)MouseButton.Right, at);
        World.Run(0.1f);
        Input.Release((int)MouseButton.Right, at);
        World.Run(1);
        Assert.Equal(walks, Vector3.Distance(stands, hero.meshTransform.Position) > 1);
    }

    [Fact]
    public void Who_reads_a_page_can_skip_the_rest()
    {
        BeginAlone(nameof(TutorialFightWithSPWellDone));
        World.Run(2);
        new Script().Click("skip level").Finish();
        Assert.True(MessageBox.IsAsking && MessageBox.instance!.IsSeen);
    }

    [Fact]
    public void Nobody_speaks_behind_a_page_that_is_read()
    {
        var pupil = Begin("level_1");
        for (var step = 0; step < 3000 && Lessons.Current is not TutorialFightWithSPWellDone; step++)
            World.Run(0.1f);
        pupil.IsOn = false;
        for (var second = 0; second < 40; second++)
        {
            World.Run(1);
            Assert.True(UITutorialControl.instance!.IsReading && !UITutorialControl.instance.Conversation.IsActive);
        }
    }

    /// <summary>Once he has caught up, nobody calls him any more.</summary>
    [Fact]
    public void Who_has_followed_hears_what_he_is_to_do()
    {
        var (hero, balloon) = (BeginAlone(nameof(KillFirstNPC)), UITutorialControl.instance!.Conversation);
        Until(() => Says("FollowMe"));
        hero.moveToPosition(new(-22, 0, -13));
        World.Run(5);
        Until(() => balloon.IsActive);
        Assert.True(Says("GoAndKill2"));
        hero.moveToPosition(new(-12, 0, -10)); // from there he doesn't see him
        Until(() => Says("FollowMe"));

        bool Says(string key) => balloon.IsActive && balloon.Below<Label>().Single().Text == Localization.Localize(key);
    }

    [Fact]
    public void Amy_comes_along_with_the_cop()
    {
        var hero = BeginAlone(nameof(TutorialHeroMeeting));
        Until(() => !UITutorialControl.BlockRaycast);
        hero.moveToPosition(new(-4, 0, -4));
        var (cop, amy) = (Find(GameVars.TypeOfHero.cop), Find(GameVars.TypeOfHero.amy));
        for (var tenth = 0; tenth < 120; tenth++)
        {
            World.Run(0.1);
            Assert.InRange(Vector3.Distance(cop.Position, amy.Position), 0, 9);
        }

        static Transform Find(GameVars.TypeOfHero type) => World.FindAll<HeroInfo>().First(one => one.heroType == type && one.Object.IsActiveInScene).meshTransform;
    }

    /// <summary>After the fight nobody stays behind: a tower shoots at whoever comes first.</summary>
    [Fact]
    public void The_own_wave_goes_on_to_the_tower()
    {
        const float reach = 12;
        var pupil = Begin("level_1");
        Until(() => Lessons.Current is DestroyFirstTower);
        pupil.IsOn = false;
        var hero = GameManager.Instance!.playerHeroInfo!;
        hero.ResetAllTargetSetup();
        hero.moveToPosition(hero.meshTransform.Position);
        World.Run(20);
        var tower = ((DestroyFirstTower)Lessons.Current!).tower;
        Assert.All(World.FindAll<HeroInfo>().Where(one => one is { dead: false, gameTeam: GameVars.GameTeam.TeamA } && one.IsMinion()),
            minion => Assert.InRange(Vector3.Distance(minion.meshTransform.Position, tower.Transform.Position), 0, reach));
    }

    [Fact]
    public void The_fountain_has_enough_for_who_comes_late()
    {
        var hero = BeginAlone(nameof(UseFountainTask));
        World.Run(10);
        hero.Vkf.Agent!.Warp(new(-9, 0, 0)); // his friends go ahead, and wait there
        World.Run(60);
        var fountain = ArenaMap.GetFountains()[0];
        Assert.Equal(fountain.maxEnergyForHealing, fountain.currentEnergy);
        hero.moveToPosition(fountain.Transform.Position);
        World.Run(5);
        Assert.Equal(hero.maxHealth, hero.health);
    }

    [Fact]
    public void The_pumpkin_thrower_brings_down_the_tower()
    {
        var hero = BeginAlone(nameof(DestoyNextTowerWithPlant));
        hero.Vkf.Agent!.Warp(new(9, 0, 7));
        World.Run(2);
        ((ShopPlayer)hero._shop!).sendItemBuyRequest(PlantFactory.PlantType.CatapultRange);
        World.Run(60);
        Assert.Null(Lessons.Current);
    }

    /// <summary>The same bombs come again for everybody. To the player they are no lesson any more, also after a fall.</summary>
    [Fact]
    public void What_is_learned_is_no_task_again()
    {
        var pupil = Begin("level_3");
        var (hero, bombs) = (GameManager.Instance!.playerHeroInfo!, ArenaMap.Singleton!.detonationManager!);
        World.Run(12);
        Until(() => bombs.GetBombers().Item1.Activator.IsActivated);
        pupil.IsOn = false;
        World.Run(1);
        bombs.InstantiateDetonatorNPC();
        World.Run(1);
        Assert.False(bombs.GetBombers().Item1.Activator.IsActivated);
        hero.hit(1_000_000, null, EffectTypes.Type.shotStrike, 0, DamageType.True);
        Assert.True(hero.dead);
        Until(() => !hero.dead);
        World.Run(2);
        Assert.DoesNotContain(UITutorialControl.instance!.Below<Label>(), label => label.IsSeen && label.Text == Localization.Localize("lesson_moles"));
    }

    /// <summary>The bomb comes in a player's very first match too, and he is the first to have one, however long he waits.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_first_bomb_is_his(bool plays)
    {
        AccountUserLoginData.Instance.Record.totalGames = 0;
        var pupil = Begin("level_3");
        World.Run(12);
        pupil.IsOn = plays;
        var hero = GameManager.Instance!.playerHeroInfo!;
        hero.moveToPosition(hero.meshTransform.Position);
        var (mine, other) = ArenaMap.Singleton!.detonationManager!.GetBombers();
        var carried = false;
        for (var second = 0; second < 120 && (second < 5 || !mine.Activator.IsActivated); second++)
        {
            World.Run(1);
            carried |= mine.Activator.IsPickedUp;
            Assert.True(mine.Activator.Info is null || mine.Activator.Info == hero);
            Assert.True(mine.Activator.MeantFor is null || ActivatorTeamContext.GetNearestActivator(hero) != mine.Activator); // bots don't go there
        }
        Assert.Equal((plays, plays), (carried, mine.Activator.IsActivated));
        Assert.True(plays || !mine.Info.dead && !other.Info.dead);
    }
}
