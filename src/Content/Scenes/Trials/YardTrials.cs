using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>What can be done to units in the practice yard.</summary>
static class YardTrials
{
    static HeroInfo? Mine => GameManager.Instance.OrNull()?.playerHeroInfo;
    static HeroInfo? Dummy => GameVars.heroesList.Find(hero => hero.playerID == -1);

    /// <summary>Who is whom changes with each of them: no place to do anything else.</summary>
    public static void Kills()
    {
        LoadVars.loadVars();
        LocalMatch.Begin(GameVars.TypeOfHero.butcher);
        Practice.Build();
        var panel = new TrialPanel("kills", isLeft: true);
        var test = panel.Add<KillNotifTestScript>();
        var waiting = new NotificationPriorityMessageBuffer();
        panel.With("one more", () =>
        {
            test.heroes = [.. GameVars.heroesList];
            if (test.heroes.Count > 1)
                waiting.AddMessage(new(test.priority, test.heroes[0], test.heroes[1]));
            test.AddMessage();
        }).With("take the one that waits", () => waiting.GetAndRemoveMessage())
            .Telling(() => $"the next: {test.priority}\nwaiting: {waiting.currentMessage?.type}\nbehind it: {waiting.bufferedMessage?.type}");
    }

    public static void Actions()
    {
        LoadVars.loadVars();
        LocalMatch.Begin(GameVars.TypeOfHero.butcher);
        Practice.Build();
        var panel = new TrialPanel("actions");
        var tests = panel.Put(new Element { Name = "tests" });

        void Offer<T>(string name, Action<T> prepare) where T : testKey2Action, new()
        {
            var test = tests.Add<T>();
            panel.With(name, () =>
            {
                prepare(test);
                test.Execute();
            });
        }

        Offer<testHitActor>("hit the dummy", test => test.actor = Dummy);
        Offer<testDoDamage>("take a tenth of it", test =>
        {
            test.owner = Mine;
            test.actor = Dummy;
        });
        panel.With("mark it: the next blow is double", () =>
        {
            if (Dummy is { } marked)
                Mine?.GetTemporaryCriticalChangeOnActor.AddActor(marked);
        });
        Offer<testKillMyHero>("lose what I have", test => test.gameManager = GameManager.Instance);
        Offer<test2TriggersAnimation>("strike and die", test => test.gameManager = GameManager.Instance);
        var strike = tests.Add<test2TriggersAnimation>();
        panel.With("strike in a second", () =>
        {
            strike.heroInfo = Mine;
            tests.Transform.Run(strike.strikeWithDelay(1f));
        }).With("strike in ten steps", () =>
        {
            strike.heroInfo = Mine;
            tests.Transform.Run(strike.strikeWithDelay(10));
        });
        Offer<testUpdateLevel>("next level", test => test.actor = Mine);
        Offer<testSetHeroItems>("wear other cards", test =>
        {
            test.hero = Mine;
            test.heroItems = Resources.Text("OFFLINE/getItemsEquipped");
        });
        Offer<testSetPlant>("take a plant", test =>
        {
            test.owner = Mine;
            test.plant = PlantTemplates.All.First();
        });
        Offer<testSetHeroItemAttribute>("let spell power count", test =>
        {
            test.hero = Mine;
            test.attributeKey = "spellpower";
        });
        panel.With("say it large", () => InGameUtils.GetInGameGUI()?.ShowBigMessage("Last wave!", 2));
        var restore = tests.Add(new testRestoreState());
        Offer<testSaveState>("remember the hero", test =>
        {
            test.gameManager = GameManager.Instance;
            test.testRestoreState = restore;
        });
        panel.With("as he was", () =>
        {
            restore.gameManager = GameManager.Instance;
            restore.Execute();
        });
        panel.With("a word for my side", () => Mine?.setMessageHud4MyTeam("FollowMe", 2, Palette.Colour.Magenta, 1, Mine.gameTeam));
        panel.With("what a kill was worth", () => Dummy?.setMessageHud($"{ActorAttributeUtil.calculateKillExpirience(Dummy.level - Mine!.level)}", 2, Palette.Colour.Magenta, 1));
        panel.With("forget who has struck him", () => Dummy?.Run(Dummy.removeLastHeroHit()));
        var speech = tests.Add<testShowMessage>();
        panel.With("speak at each Space", () => speech.actor = Mine);
        panel.With("fell about half", tests.Add<KillNotifTest>().InstantKillActors);
        panel.With("stand in a plant's range", () =>
        {
            if (Mine is not { } hero)
                return;
            var plant = PlantTemplates.All.First().Make(hero.meshTransform.Position + new Vector3(2, 0, 2)).Get<Plant>()!;
            var range = plant.Add<testPlantRange>();
            range.plant = plant;
            range.targetHeroInfo = hero;
        });
        panel.With("whom he would attack", () =>
        {
            if (Mine is { } hero && hero.Get<testAttackFOV>() is null)
                hero.Add<testAttackFOV>().actor = hero;
        });
    }

    /// <summary>Ways to aim and to shoot that no match asks for.</summary>
    public static void Aims()
    {
        LoadVars.loadVars();
        LocalMatch.Begin(GameVars.TypeOfHero.joffrey);
        Practice.Build();
        var panel = new TrialPanel("aims");
        panel.Put(new MovementJoystickOutOfBox(Icons.Plus) { Name = "field", Dock = Dock.TopLeft, Position = new(16, -70), Size = new(150), Back = Theme.Well });
        SceneObject? rune = null;
        panel.WithKeys("the plus follows a drag", "Q: the small arrow stays upright").With("shoot without a weapon", () =>
        {
            if (Mine is not { } hero || Dummy is not { } victim)
                return;
            var place = new SceneObject("shooting effect");
            place.Transform.Position = hero.targetPoint.Position;
            place.Add(new SingleTrippleDeffaultEffect
            {
                projectileWeapon = Projectiles.Get("Projectile.Joffrey.Apple"), owner = hero, target = victim.meshTransform, gameTeam = hero.gameTeam,
            }).OnReused();
        }).Telling(() =>
        {
            if (Mine is not { } hero)
                return "";
            if (rune is null)
            {
                rune = hero.RangeMarks!.Directional.Child("rune", new(0, 0.02f, 0.3f));
                rune.Add(new GroundMark { Form = MarkForm.Arrow, Reach = 0.12f, Breadth = 0.06f, Colour = 0xD83A6E, Fill = 1, Line = 0.02f });
                rune.Add<RangeIndicatorDirectionRune>();
            }
            return string.Join('\n', hero.weapons.Skip(1).Take(2).OfType<Weapon>().Select(weapon =>
                $"{weapon.name}: the dummy {May(weapon, Dummy)}, the tower {May(weapon, ArenaMap.GetTowers().FirstOrDefault())}"));
        });

        static string May(Weapon weapon, ObjectActor? target) =>
            SmartCastWeaponValidation.ValidateWeapon(weapon, target.OrNull()?.meshTransform) ? "yes" : "no";
    }
}
