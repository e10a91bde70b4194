/*
 * Plays scripted matches and compares what is noticed in them: sounds among Sound.Voices, texts
 * and pictures of the in-game interface, and the numbers that Belongings finds on heroes and
 * buildings. Begin, BeginDuel and ThreeOfEachSide load the arena, switch off the minion waves and
 * pause the bots, so that what follows comes mainly from the test's own calls. Round plays the
 * list from Events, and the tests set two rounds, sides, heroes or visits against each other. Each
 * difference becomes a sentence for Found.Nothing. A test that plays another match calls
 * World.Reset before it.
 */
using System.Numerics;
using System.Reflection;
using System.Text.RegularExpressions;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>What happens twice in a match is heard, shown and decided twice, and for both sides alike.</summary>
public sealed class SecondTimeTests : InWorld
{
    /// <summary>These come once in a match: the first kill, its quests, how one plays, and the manholes, which open soon after it has begun.</summary>
    static readonly string[] once = ["hears narrator_FIRSTBLOOD", "reads FIRST BLOOD", "hears MAIN_CLAIM_DAILY_QUEST", "reads Right mouse button", "hears manhole"];

    /// <summary>These tell what has happened to a hero. Bots spend their levels at once, and the pot of a player who plays alone stays empty: his shop looks into the deciding one.</summary>
    static readonly string[] ofThePast = ["rewardStats.", nameof(ObjectActor.UnusedWeaponLevels), "pot.gold"];

    /// <summary>By their names.</summary>
    static readonly Dictionary<Sprite, string> pictures = [];

    /// <summary>
    /// Looked up at each use, so it follows a new match after World.Reset and another hero after
    /// ChangeHero. It needs a running match.
    /// </summary>
    static HeroInfo Me => GameManager.Instance!.playerHeroInfo!;
    /// <summary>
    /// Find takes the first hero of the other side. Begin and BeginDuel seat just one there; with
    /// more of them the answer would hang on the order of the list.
    /// </summary>
    static HeroInfo Foe => GameVars.heroesList.Find(hero => hero.gameTeam != Me.gameTeam)!;

    /// <summary>The same match for a player of each side, to the table of all players after it: all that is read, seen and heard, and all numbers of heroes and buildings.</summary>
    [Fact]
    public void Both_sides_hear_and_read_the_same()
    {
        // Both matches run through the same events, and Round seeds Chance alike, so the entries
        // at one position of a and b tell of the same moment and can be paired by Zip.
        var a = Match(GameVars.GameTeam.TeamA);
        // Objects and settings of the first match must both be gone, or the second would differ by
        // what it finds and not by its side.
        World.Reset();
        Settings.PutBack();
        var b = Match(GameVars.GameTeam.TeamB);
        Found.Nothing(a.Zip(b).Where(both => !both.First.Noticed.SetEquals(both.Second.Noticed)).Select(both =>
            $"When {both.First.What}, who plays in TeamA {Only(both.First, both.Second)}, and who plays in TeamB {Only(both.Second, both.First)}, though all is the same for both: "
            + "the own team is GameVars.gameTeam, and SideColours.IsFriend knows whose friends others are").Take(3)); // what comes later follows from these

        // Names at most five things that are noticed here and not there. If there are none, the
        // difference lies with the other side, and "doesn't" fills its place in the sentence.
        static string Only((string, HashSet<string> Noticed) here, (string, HashSet<string> Noticed) there) =>
            here.Noticed.Except(there.Noticed).ToList() is { Count: > 0 } only ? string.Join(", ", only.Take(5)) : "doesn't";

        static List<(string What, HashSet<string> Noticed)> Match(GameVars.GameTeam own)
        {
            List<(string, HashSet<string>)> seen = [];
            Begin(own);
            // Round calls this when the time of an event is over, so every event gives one entry:
            // the interface as it stands then, and the numbers of units.
            var heard = Round(what => seen.Add((what, [.. Read(InGameUtils.GetInGameGUI()!), .. Numbers(own)])));
            // What Round has gathered over the whole time is compared as one last set. Its lines
            // that begin with "has " are left out, as Numbers has taken the figures of both heroes
            // after each event.
            seen.Add(("all that is over", [.. heard.Keys.Where(one => !one.StartsWith("has "))]));
            Fell(ArenaMap.GetTowers().First(tower => tower.gameTeam != own), Me);
            Fell(Foe, Me);
            foreach (var key in (Key[])[ActionKeys.Info, Key.Tab])
            {
                Input.Press(key);
                World.Run(0.5);
                seen.Add(($"he presses {key}", Read(InGameUtils.GetInGameGUI()!)));
                Input.Release(key);
            }
            GameManager.Instance!.showGameOver(own);
            World.Run(1);
            // The result is noted before the screen is built, since GameOver_UI is given
            // MatchResult.Last. The empty reply stands for a match without rewards, so the table
            // alone can differ.
            MatchResult.Note();
            MatchRewards.Take(new("", Me.playerID, 12));
            var screen = new Canvas("result").Put(new GameOver_UI(MatchResult.Last));
            World.Run(3);
            new Script().Click("table").Finish();
            World.Run(1);
            seen.Add(("he opens the table after the match", Read(screen)));
            return seen;
        }

        // Writes "has" for the own side and "fights" for the other instead of the teams' names,
        // which is what lets the texts of the two matches be equal at all. Of the units only the
        // two heroes and the buildings count, with values rounded to hundredths.
        static IEnumerable<string> Numbers(GameVars.GameTeam own) =>
            from unit in ObjectActor.All
            where unit == Me || unit == Foe || unit.IsBuilding()
            from one in Belongings.Of(unit)
            select $"{(unit.gameTeam == own ? "has" : "fights")} a {unit.GetType().Name} with {one.Number:0.##} in {one.Name}";
    }

    // Bars stand over their heroes, and signs point to places: those of the two sides aren't the same.
    static HashSet<string> Read(Element all) =>
    [
        .. from part in all.Below<Element>()
           where part.IsActiveInScene && (part as HealthBarController ?? part.Above<HealthBarController>()) is null
           let seen = part switch
           {
               // A null drops the part, as with an empty label or one that ends in " m". All
               // others carry their colour in the text, so the right word in the other side's
               // colour is a difference too. Outside the minimap the horizontal place is added,
               // rounded to a whole number.
               Label label => label.Text == "" || label.Text.EndsWith(" m") ? null : $"reads \"{label.Text}\" in #{label.Colour.Rgb:x6}",
               Image { Sprite: { } picture } image => $"sees {100 * image.Fill:0} % of {pictures.GetValueOrDefault(picture, "a picture")} in #{image.Tint.Rgb:x6}",
               _ => part.Back is { } back ? $"sees {part.GetType().Name} {part.Name} in #{back.Fill.Rgb:x6}" : null,
           }
           where seen is not null
           select part.Above<Minimap>() is null ? $"{seen} at {part.ScreenPosition.X:0}" : $"{seen} on the map",
    ];

    /// <summary>What shows the hero whom he looks at is another one with each of them. All else goes by the match, and not by his side; and what has no place sounds the same for all heroes of a side.</summary>
    [Fact]
    public void Who_watches_sees_both_sides_in_their_places_whomever_he_looks_at()
    {
        // Every name in the book gets one clip of 0.35 seconds without any samples. It becomes a
        // voice with its name, which is all that these tests look at, and no sound files are
        // needed.
        SoundManager.Open(Soundbook.Clips.Keys.ToDictionary(name => name, name => (SoundClip[])[new(name, 0.35f, () => [])]));
        TestMatch.Prepare();
        GameVars.wUI = true;
        LocalMatch.Begin(GameVars.TypeOfHero.butcher, isBot: true);
        LocalMatch.FillWithBots();
        Scenes.Load(Arena3Lanes.Name);
        World.Run(12);
        AISession.GetInstance()!.PauseAllBOTS();
        Fell(ArenaMap.GetTowers().First(tower => tower.gameTeam == GameVars.GameTeam.TeamB), GameVars.heroesList.Find(hero => hero.gameTeam == GameVars.GameTeam.TeamA)!);
        GameVars.heroesList.ForEach(hero => hero.updateExpirience(1_000_000)); // or one side would be a level ahead
        World.Run(6);
        // The same two act during every look. busy is the first hero of TeamA, and foe the last
        // one of TeamB.
        var (busy, foe) = (GameVars.heroesList.Find(hero => hero.gameTeam == GameVars.GameTeam.TeamA)!, GameVars.heroesList.FindLast(hero => hero.gameTeam == GameVars.GameTeam.TeamB)!);
        List<(HeroInfo Hero, HashSet<string> Heard)> watched = [];
        // ToLookup runs the query at once. It has to, because Noticed plays the scene and also
        // fills watched, which is read further down. Each turn takes one hero of either side, so
        // what changes as the match goes on touches both sides alike.
        var seen = (from turn in Enumerable.Range(0, 3)
                    from side in GameVars.heroesList.GroupBy(hero => hero.gameTeam).OrderBy(side => side.Key).ToArray()
                    select (side.Key, What: Noticed(side.ElementAt(turn)))).ToLookup(one => one.Key, one => one.What);
        // Keeps what all three looks at a side have in common, and takes away whatever came in any
        // look at the other side. What is seen with two heroes out of three belongs to a hero and
        // not to his side, and falls out at the intersection.
        var asSide =
            from side in seen
            let others = seen.First(other => other.Key != side.Key)
            let always = side.Aggregate((all, one) => [.. all.Intersect(one)])
            from what in always.Except(others.SelectMany(one => one)).Take(3)
            select $"Who watches {what} as long as he looks at heroes of {side.Key}, and not when he looks at the others. GameVars.gameTeam is the side of whomever he looks at: for him team A is the own one, as SideColours.IsFriend knows";
        var friends = watched.FindAll(one => one.Hero != busy && one.Hero.gameTeam == busy.gameTeam);
        // What was heard while he himself was looked at, less everything that was also heard with
        // one of his friends. The looks at the other side have no part in this.
        var ofHero = watched.Find(one => one.Hero == busy).Heard.Where(what => !friends.Exists(one => one.Heard.Contains(what))).ToList();
        if (ofHero.Count > 0)
        {
            // Looks at him once more before anything is reported. Noticed appends to watched, so
            // watched[^1] is this new look, and only what is heard in it again stays on the list.
            Noticed(busy);
            ofHero.RemoveAll(what => !watched[^1].Heard.Contains(what)); // it has come by the clock just then
        }
        var asHero =
            from what in ofHero
            select $"Who watches {what} when the hero he looks at is hurt, gets well or uses what he has. When he looks at a friend of that hero, he doesn't: what is only for the hero's own player asks for GameVars.spectateMode, too";
        Found.Nothing(asSide.Concat(asHero));

        // The same happens each time: team B reads the score, takes a flag and loses it, and one hero of team A is busy.
        HashSet<string> Noticed(HeroInfo hero)
        {
            World.Only<Spectator>()!.SelectHero(hero);
            GameStateController.Instance!.SetHeroesLeft(3, 5);
            var flag = ArenaMap.GetFlag(GameVars.GameTeam.TeamB)!;
            flag.setFlagState(Flag.TypeOfAction.conquested, GameVars.GameTeam.TeamB, GameVars.GameTeam.TeamB, Flag.LockState.Unlocked, false, 0, isNews: true);
            // The key is held while the interface is read, so the table of players is open, and
            // let go afterwards.
            Input.Press(Key.Tab);
            World.Run(0.2);
            HashSet<string> all = [.. Heard(), .. Read(InGameUtils.GetInGameGUI()!).Where(one => !one.Contains(nameof(PlayerStats)))]; // his line is marked
            Input.Release(Key.Tab);
            // Takes the flag back, so that the next look can see it conquered again.
            flag.LockFlagByNPC();
            // Attacks are switched off for everyone but busy, or the sounds of other fights would
            // come in at random.
            foreach (var unit in ObjectActor.All)
                unit.SetDisabledAttack(unit != busy);
            AbilityTests.PutInPlace(foe, busy.meshTransform.Position + new Vector3(2, 0, 0));
            (foe.maxHealth, foe.health) = (1e6f, 1e6f);
            // Costs him nine tenths of what he has at that moment, so he is badly hurt but can't
            // fall by it.
            busy.hit(0.9f * busy.health, null, EffectTypes.Type.shotStrike, 0, DamageType.Pure);
            busy.powerupReceived(PowerupBox.PowerupType.healtRegeneration);
            HashSet<string> heard = [];
            // Twenty steps of a quarter second make five seconds.
            for (var time = 0; time < 20; time++)
            {
                // Every third step casts the next slot: step 0 slot 1, step 3 slot 2, step 6 slot
                // 3. The last one is PowerUpSlot, which holds what he has received just before.
                if (time % 3 == 0 && time / 3 < ObjectActor.PowerUpSlot)
                    PracticeCast.Cast(busy, 1 + time / 3, foe);
                // After three and a half seconds all weapons become ready together, so that
                // whatever this brings falls into the time that is listened to. A slot without a
                // weapon is null.
                if (time == 14)
                    Array.ForEach(busy.weapons, weapon => weapon?.ResetCooldown());
                World.Run(0.25);
                // Only sounds without a place count, as those with one depend on where they
                // happen. The steps are shorter than the 0.35 seconds of a clip, so none can come
                // and go between two of them.
                heard.UnionWith(Sound.Voices.Where(voice => voice.At is null && !voice.Loops).Select(voice => $"hears {voice.Clip.Name}"));
            }
            // Leaves him well again, or the next look would start with a dying hero and differ for
            // that reason alone.
            busy.addHealth(busy.maxHealth);
            watched.Add((hero, heard));
            return all;
        }
    }

    [Fact]
    public void What_happens_again_is_heard_and_shown_again()
    {
        Begin(GameVars.GameTeam.TeamA);
        // Endless is a lazy query. Without ToArray it would be asked again after the rounds, and
        // nothing could ever be new.
        var goOn = Endless().ToArray();
        var begun = Clock.Now;
        var first = Round();
        var seconds = Clock.Now - begun;
        var second = Round();
        var problems = Endless().Except(goOn).Select(sound => $"The sound {sound} goes on when all is over").ToList();
        // Compares one way only: what the first round had and the second lacks. The entries of
        // once are beginnings, so "hears manhole" covers every sound whose name starts like that.
        var missing = first.Keys.Except(second.Keys).Where(what => !once.Any(what.StartsWith)).ToList();
        // ByTheClock resets the world, so it is played last, when both rounds and the endless
        // sounds have been written down, and only if something is missing. Contains is bound to
        // the set that a single call returns: the idle match is played once, and not for each
        // entry.
        if (missing.Count > 0)
            missing.RemoveAll(ByTheClock(seconds).Contains);
        Found.Nothing(missing.Select(what =>
            $"In one match, when {first[what]}, the player {what}. When it all happens once more, he doesn't: what is remembered of the first time and never set back? If it shall come only once, it stands in SecondTimeTests.once")
            .Concat(problems));
    }

    /// <summary>What comes in a match of its own accord, while nobody does anything.</summary>
    static HashSet<string> ByTheClock(double seconds)
    {
        // Starts the same match again and lets as much time pass as the first round took, without
        // any event.
        World.Reset();
        Settings.PutBack();
        Begin(GameVars.GameTeam.TeamA);
        var (before, noticed) = (Seen().ToHashSet(), new HashSet<string>());
        for (; seconds > 0; seconds -= 0.3)
        {
            World.Run(0.3);
            noticed.UnionWith(Heard().Concat(Seen()));
        }
        // What was on the screen from the beginning hasn't come by the clock, and can't excuse
        // anything that is missing.
        noticed.ExceptWith(before);
        return noticed;
    }

    /// <summary>One side does all of it, and then the other one: from then on both are worth the same again, and come back as soon.</summary>
    [Fact]
    public void Who_has_caught_up_stands_where_the_others_stand()
    {
        BeginDuel();
        World.Run(0.1);
        var (first, second) = (Me, Foe);
        // Values that differ before anything has happened, such as those that go by a hero's seat,
        // are kept by name and left out at the end. They must be gathered before the first blow.
        var never = Differences().Select(one => one.Name).ToHashSet();
        // The second pass does the same with the roles exchanged. The hero who was felled buys
        // himself back within each pass, so he can act in the next one.
        foreach (var (doer, foe) in new[] { (first, second), (second, first) })
        {
            Fell(ArenaMap.GetTowers().First(tower => tower.gameTeam == foe.gameTeam), doer);
            Fell(ArenaMap.Singleton!.npc_Manager!._creatures.First(creature => creature.Side == doer.gameTeam).Info, doer);
            ArenaMap.GetFlag(doer.gameTeam)!.setFlagState(Flag.TypeOfAction.conquested, doer.gameTeam, doer.gameTeam, Flag.LockState.Unlocked, false, 0, isNews: true);
            Fell(foe, doer);
            World.Run(0.5);
            foe.OnBuyBack();
            World.Run(0.5);
        }
        // Both fall in the same moment and by nobody's hand, so neither gets a reward for it and
        // the times until they come back can be compared.
        GameVars.heroesList.ForEach(hero => hero.hit(1e6f, null, EffectTypes.Type.shotStrike, 0, DamageType.Pure));
        World.Run(0.5);
        Found.Nothing(Differences().Where(one => !never.Contains(one.Name) && !ofThePast.Any(one.Name.Contains)).Select(one =>
            $"Each side in turn has felled a tower, a creature and the other one's hero, and has raised a flag. Then both heroes fall: {one.Name} is {one.Number} for who was first, and {one.Other} for who has caught up. "
            + "Does it go by what has ever been, and not by how it stands now? If it only tells of the past, it belongs to SecondTimeTests.ofThePast"));

        // Pairs the two heroes and the two town halls, and within each pair the values of the same
        // name. A lookup is used since a name may occur more than once, and a name that only one
        // of them has is passed over.
        IEnumerable<(string Name, object Number, object Other)> Differences() =>
            from both in new (ObjectActor, ObjectActor)[] { (first, second), (ArenaMap.GetMainBase(first.gameTeam)!, ArenaMap.GetMainBase(second.gameTeam)!) }
            let others = Belongings.Of(both.Item2).ToLookup(one => one.Name, one => one.Number)
            from one in Belongings.Of(both.Item1)
            from other in others[one.Name]
            where !Equals(one.Number, other)
            select ($"{(both.Item1 == first ? "a hero's" : "a town hall's")} {one.Name}", one.Number, other);
    }

    /// <summary>She fells him once before, or doesn't; then he fells her three times.</summary>
    [Fact]
    public void What_is_owed_is_paid_once()
    {
        var (usual, owed) = (Brought(isOwed: false), Brought(isOwed: true));
        // Subtracts the usual gain from the one after a debt, for each of the three falls. A
        // difference of 30, 0, 0 is a debt paid once and is fine; 30, 30, 30 is reported, as it is
        // paid each time. Rounding to hundredths makes the exact comparison possible.
        Found.Nothing(
            from name in usual[0].Keys
            where !name.StartsWith("rewardStats.")
            let more = owed.Zip(usual, (now, before) => Math.Round(now.GetValueOrDefault(name) - before.GetValueOrDefault(name), 2)).ToArray()
            where more[0] != 0 && more.All(one => one == more[0])
            select $"Since she has felled him once, each of the three times that he fells her brings him {more[0]} more of {name} than otherwise: is what she owes him ever crossed out? "
                + "A row of kills ends with a fall, as PepperManager.Level does; the table of the match counts them all");

        static Dictionary<string, double>[] Brought(bool isOwed)
        {
            World.Reset();
            BeginDuel();
            GoldInstantiateManager.instance!.SetGoldActive(true);
            var coins = GoldInstantiateManager.instance._goldPoolingController;
            // The only difference between the two matches: here she fells him first, and he comes
            // back at once.
            if (isOwed)
            {
                Fell(Me, Foe);
                World.Run(0.5);
                Me.OnBuyBack();
            }
            World.Run(5); // what lasts a while after such a fall is over
            return
            [
                .. Enumerable.Range(0, 3).Select(_ =>
                {
                    // Each of the three falls starts from full health and with no coins on the
                    // ground, or one would be measured with the remains of the last. The coins are
                    // copied into a list, since they are destroyed on the way through.
                    Me.health = Me.maxHealth;
                    coins.Lying.ToList().ForEach(coin => coin.DestroyGold());
                    var before = Numbers(Me);
                    Fell(Foe, Me);
                    World.Run(3); // until all that she leaves lies there
                    var now = Numbers(Me);
                    // Added to the later numbers alone. The subtraction below takes 0 for the
                    // earlier count, which is right because the ground was cleared before.
                    now["the coins that she leaves"] = coins.Lying.Count();
                    // She has to live again before the next pass can fell her.
                    Foe.OnBuyBack();
                    World.Run(0.5);
                    return now.Keys.ToDictionary(name => name, name => now[name] - before.GetValueOrDefault(name));
                }),
            ];
        }
    }

    /// <summary>Some are taken at once, others at the last moment, and some are left there.</summary>
    [Fact]
    public void A_coin_looks_each_time_as_when_it_was_new()
    {
        BeginDuel();
        // One Appearance serves the whole loop. A new one for each coin would know nothing of how
        // the earlier ones looked.
        var (coins, looks) = (GoldInstantiateManager.instance!, new Appearance());
        List<string> problems = [];
        // The waits reach from a coin taken almost at once to one left for 11 seconds. The last
        // repeats the first, so a short life is also looked at after the long ones.
        foreach (var seconds in (double[])[0.5, 3, 6, 9.5, 11, 0.5])
        {
            coins.InstantiateGoldFromPool(Vector3.Zero, Foe.gameTeam);
            // Single also demands that the coin before is gone from the ground: with two lying
            // there, or none, it throws.
            var coin = coins._goldPoolingController.Lying.Single();
            World.Run(0.1);
            problems.AddRange(looks.Changes(coin.Object));
            World.Run(seconds);
            coin.AnimationGold(Me.playerID);
            World.Run(6);
        }
        // The team handed over is the one whose coins they were, and the other side can take them.
        // With his own team it makes a coin that the player can't pick up.
        coins.InstantiateGoldFromPool(Vector3.Zero, Me.gameTeam);
        var foes = coins._goldPoolingController.Lying.Single();
        for (var time = 0.0; time < 12; time += 0.2)
        {
            World.Run(0.2);
            if (foes.coinMesh.IsActiveInScene)
                problems.Add("A coin that only his foes can take is shown to a player before its time is over: he would walk there in vain");
        }
        Found.Nothing(problems.Distinct());
    }

    [Fact]
    public void Coins_are_for_the_side_that_has_earned_them()
    {
        Begin(GameVars.GameTeam.TeamA);
        List<string> problems = [];
        GoldInstantiateManager.instance!.SetGoldActive(true);
        var coins = GoldInstantiateManager.instance!._goldPoolingController;
        // The cases share one match and lean on their order. The second brings Foe back, whom the
        // first has felled, before Foe fells Me, and the third brings Me back before he raises a
        // flag. A flag needs FLAG_RISE_DURATION with the hero beside it, hence the longer time.
        foreach (var (what, doer, seconds, happens) in new (string, HeroInfo, double, Action)[]
        {
            ("fells a hero", Me, 3, () => Fell(Foe, Me)), ("fells a hero", Foe, 3, () => { Foe.OnBuyBack(); Fell(Me, Foe); }),
            ("raises a flag", Me, GameVars.FLAG_RISE_DURATION + 3, () => { Me.OnBuyBack(); Raise(Me); }),
            ("raises a flag", Foe, GameVars.FLAG_RISE_DURATION + 3, () => Raise(Foe)),
            ("fells a tower", Me, 3, () => Fell(ArenaMap.GetTowers().First(tower => tower.gameTeam == Foe.gameTeam), Me)),
        }.Concat(from hero in AbilityTests.Heroes
                 from slot in (int[])[1, 2]
                 select ($"uses {hero.Data}_{slot}", Me, 2.0, (Action)(() => Use(hero.Data, slot)))))
        {
            // Coins left from earlier cases are remembered, so that only new ones are held against
            // this doer.
            var before = coins.Lying.ToHashSet();
            happens();
            var isLost = false;
            for (var left = seconds; left > 0; left -= 0.1) // whoever stands there takes them at once
            {
                World.Run(0.1);
                // Team says whose coins they were. Those with the doer's own team are open to the
                // other side only, which is the mistake looked for.
                isLost |= coins.Lying.Any(coin => !before.Contains(coin) && coin.Team == doer.gameTeam);
            }
            if (isLost)
                problems.Add($"Who {what} leaves coins that only the other side can take: GoldInstantiateManager is told whose they were, not for whom they are");
        }
        Found.Nothing([.. problems.Distinct()]);

        static void Use(string hero, int slot)
        {
            // The hero is changed only when the name differs, so slot 2 is used by the same hero
            // as slot 1.
            if ($"{Me.heroType}" != hero)
                GameManager.Instance!.ChangeHero(Enum.Parse<GameVars.TypeOfHero>(hero));
            // Gold in her pot gives an ability something to knock out of it, and the great health
            // keeps her from falling, which would leave coins for another reason.
            Foe.ServerShop!.pot.SetCoinsInPot(100);
            (Foe.maxHealth, Foe.health) = (50000, 50000);
            AbilityTests.PutInPlace(Foe, Me.meshTransform.Position + new Vector3(2, 0, 0));
            Me.weapons[slot]!.weaponLevel = 1;
            PracticeCast.Cast(Me, slot, Foe);
        }

        // Only unlocks the flag and puts him there. The raising itself happens while the caller
        // lets the time pass.
        static void Raise(HeroInfo hero)
        {
            var flag = ArenaMap.GetFlag(hero.gameTeam)!;
            flag.UnlockFlagByNPC();
            AbilityTests.PutInPlace(hero, flag.Transform.Position);
        }
    }

    /// <summary>Else they would find him by their ears, or read where he is.</summary>
    [Fact]
    public void Who_is_hidden_isnt_betrayed_to_his_foes()
    {
        Begin(GameVars.GameTeam.TeamA);
        World.Run(8); // until the bot has landed
        Foe.Owed.Hide();
        List<string> problems = [];
        var fountain = World.FindAll<HealthFountain>()[0];
        var bomber = ArenaMap.GetNpcDetonator(0)!.Info;
        // The bomber comes and is felled so that his bomb lies in the arena, where the hidden hero
        // picks it up and throws it in two of the cases below.
        ArenaMap.Singleton!.detonationManager!.InstantiateDetonatorNPC();
        World.Run(1);
        Fell(bomber, Me);
        foreach (var (what, happens) in new (string, Action)[]
        {
            ("is hurt", () => Foe.hit(100, null, EffectTypes.Type.shotStrike, 0, DamageType.Pure)), ("gets well", () => Foe.addHealth(50)),
            ("finds a power-up", () => Foe.powerupReceived(PowerupBox.PowerupType.healtRegeneration)), ("steps into a fountain", () => AbilityTests.PutInPlace(Foe, fountain.Transform.Position)),
            ("takes the bomb", () => ArenaMap.GetActivator()!.PickUp(Foe.playerID)), ("throws the bomb", () => Foe.ThrowActivator(Foe.meshTransform.Position + new Vector3(3, 0, 3))),
            ("raises a flag", () => ArenaMap.GetFlag(Foe.gameTeam)!.setFlagState(Flag.TypeOfAction.conquested, Foe.gameTeam, Foe.gameTeam, Flag.LockState.Unlocked, false, 0, isNews: true)),
        })
        {
            // A second of quiet lets sounds of the case before die away. Lines that still stand
            // there are in known and aren't blamed on this one.
            World.Run(1);
            var known = Lines();
            happens();
            World.Run(0.2);
            problems.AddRange(Lines().Except(known).Select(line => $"When a hidden hero {what}, his foes read \"{line}\", and know where he is. What is for his own side is shown if SideColours.IsFriend(hero.gameTeam), "
                + "and what is for everybody if he isn't hero.invisible"));
            // Only voices less than 3 away from him count. The bomb is thrown 3 along both axes,
            // which is about 4.2 away, so a sound at its target doesn't give him away.
            problems.AddRange(Sound.Voices.Where(voice => voice.At is { } place && Vector3.Distance(place, Foe.meshTransform.Position) < 3)
                .Select(voice => $"When a hidden hero {what}, his foes hear {voice.Clip.Name} where he is: ask for hero.invisible first"));
        }
        Found.Nothing(problems);

        // All that is read of him by his name.
        static string[] Lines() => [.. InGameUtils.GetInGameGUI()!.Below<Label>().Where(label => label.IsActiveInScene && label.Text.Contains(InGameUtils.NameOf(Foe))).Select(label => label.Text)];
    }

    /// <summary>He is nearly done for, and strikes on for six seconds. What has a place is heard with each blow.</summary>
    [Fact]
    public void Nothing_is_said_to_a_player_again_and_again()
    {
        Begin(GameVars.GameTeam.TeamA);
        World.Run(8); // until the bot has landed
        (Foe.maxHealth, Foe.health) = (50000, 50000);
        Foe.SetDisabledAttack(true);
        Me.ReleaseFromGliderClicked();
        AbilityTests.PutInPlace(Me, Me.spawnPosition * 0.7f);
        AbilityTests.PutInPlace(Foe, Me.spawnPosition * 0.7f + new Vector3(1, 0, 0));
        World.Run(0.2);
        // Holds voices and not names. Add answers false for one met before, so a sound that lasts
        // over several steps is counted once, while the same clip played anew counts again.
        HashSet<object> heard = [];
        var first = Fail();
        Me.AttackActor(Foe, 0);
        World.Run(1);
        // Forgets the voices of the first second, so one that still sounds is counted in the six
        // seconds that follow.
        heard.Clear();
        List<string> names = [];
        for (var step = 0; step < 60; step++)
        {
            World.Run(0.1);
            names.AddRange(Sound.Voices.Where(voice => voice.At is null && !voice.Loops && heard.Add(voice)).Select(voice => voice.Clip.Name));
        }
        Found.Nothing(names.CountBy(name => name).Where(one => one.Value > 3)
            .Select(one => $"Who is hurt and fights on hears {one.Key} {one.Value} times in six seconds, as if each time something new had happened: remember what it was before, and play it when that changes"));
        // Swing is lazy and plays its second when CountBy walks through it, so the nine levels
        // from 10 to 90 % come one after the other.
        Found.Nothing(
            from percent in Enumerable.Range(1, 9).Select(tenth => 10 * tenth)
            from one in Swing(percent).CountBy(name => name)
            where one.Value > 3
            select $"Whose health goes up and down around {percent} %, as it does in each fight, hears {one.Key} {one.Value} times in a second: when it has been heard, let a while pass before it is again");
        // Fail is played once more here, after all the fighting and in the same life. What it
        // brought at first must come again.
        Found.Nothing(first.Except(Fail()).Select(name =>
            $"Who is nearly done for hears {name}. He gets well, and the next time, in the same life, he doesn't: it is ready again when he is well, and not only when he has fallen"));

        // Heals him, waits five seconds and marks every voice still sounding as known. Then it
        // takes nine tenths of his health and returns what has begun within a tenth of a second.
        string[] Fail()
        {
            Me.addHealth(Me.maxHealth);
            World.Run(5);
            heard.UnionWith(Sound.Voices);
            Me.hit(0.9f * Me.health, null, EffectTypes.Type.shotStrike, 0, DamageType.Pure);
            World.Run(0.1);
            return [.. Sound.Voices.Where(voice => voice.At is null && !voice.Loops && heard.Add(voice)).Select(voice => voice.Clip.Name)];
        }

        IEnumerable<string> Swing(int percent)
        {
            // Me was told to strike her and nothing has called him off, so her health is filled up
            // for each level.
            Foe.health = Foe.maxHealth;
            for (var step = 0; step < 10; step++)
            {
                // The goal changes between five points above the level and five below. With
                // percent 30 and a maximum of 1000, a hero at 1000 first loses 650 to stand at
                // 350, then 100 to stand at 250, then gains 100. At 10 % he still keeps 5, and at
                // 90 % he stops at 95, so he neither falls nor is ever full.
                var change = (percent + (step % 2 == 0 ? 5 : -5)) * Me.maxHealth / 100 - Me.health;
                if (change > 0)
                    Me.addHealth(change);
                else
                    Me.hit(-change, null, EffectTypes.Type.shotStrike, 0, DamageType.Pure);
                World.Run(0.1);
                foreach (var voice in Sound.Voices.Where(voice => voice.At is null && !voice.Loops && heard.Add(voice)))
                    yield return voice.Clip.Name;
            }
        }
    }

    /// <summary>Some heroes of both sides in a place of each kind, and in the one across the town as many the other way round.</summary>
    [Fact]
    public void Places_do_to_each_side_what_they_do_to_the_other()
    {
        var (heroes, places) = ThreeOfEachSide();
        List<string> problems = [];
        foreach (var place in places)
            foreach (var friends in (int[])[1, 2])
            {
                foreach (var (index, hero) in heroes.Index())
                {
                    // Heroes are sorted by team, so 0 to 2 are TeamA and 3 to 5 TeamB. side turns
                    // the place round the middle of the arena for TeamB. With half their health
                    // they can gain as well as lose.
                    var (seat, side, at) = (index % 3, index < 3 ? 1 : -1, place.Transform.Position with { Y = 0 });
                    (hero.maxHealth, hero.health) = (100_000, 50_000);
                    // With one friend, seat 0 stands in the place of his side, seat 1 stays at
                    // home, and seat 2 goes across as the only foe of the others. With two, seat 1
                    // joins seat 0 half a unit beside him. Each of the two places so holds as many
                    // of one side as the other place holds of the other.
                    AbilityTests.PutInPlace(hero, seat < friends ? side * (at + new Vector3(0.5f * seat, 0, 0.3f)) : seat == 2 ? -side * (at - new Vector3(0.8f, 0, 0)) : hero.spawnPosition);
                }
                foreach (var unit in ObjectActor.All)
                    unit.SetDisabledAttack(true); // guards strike one of them
                World.Run(0.1);
                var before = heroes.Select(Numbers).ToArray();
                World.Run(0.7);
                // Seat 1 is left out, as he is at home in half of the cases. A hero is compared
                // with the one in the same seat of the other team, and half of the larger gain is
                // allowed: 100 against 60 passes, 100 against 40 doesn't, and something against
                // nothing never does.
                problems.AddRange(
                    from seat in (int[])[0, 2]
                    let others = Numbers(heroes[seat + 3])
                    from one in Numbers(heroes[seat])
                    where others.ContainsKey(one.Key) && before[seat].ContainsKey(one.Key) && before[seat + 3].ContainsKey(one.Key)
                    let ours = one.Value - before[seat][one.Key]
                    let theirs = others[one.Key] - before[seat + 3][one.Key]
                    where Math.Abs(ours - theirs) > Math.Max(Math.Abs(ours), Math.Abs(theirs)) / 2 // it may have come a moment later
                    select $"{place.GetType().Name}: of {(seat == 0 ? friends : 1)} in it, against {(seat == 0 ? 1 : friends)}, a hero of TeamA gets {ours:0.##} {one.Key}, and one of TeamB {theirs:0.##}. "
                        + "What lies in the arena does the same for both sides, also when as many of both are there: ask for the hero's own team and the other one, not for TeamA and TeamB");
            }
        Found.Nothing(problems);
    }

    /// <summary>One has been there before, hurt. Now he steps in and out beside one who hasn't: first both are well, then both are hurt.</summary>
    [Fact]
    public void Places_do_to_who_comes_again_what_they_do_to_a_newcomer()
    {
        var (heroes, places) = ThreeOfEachSide();
        List<string> problems = [];
        // Sends the first hero through every place at 80 % of his health. heroes[1] and heroes[2]
        // stay away until their turn as newcomers.
        foreach (var place in places)
            Visit(place, 0.8f, 2, times: 1, heroes[0]);
        World.Run(20);
        // Taken when the first visits have had 20 seconds to wear off; Rest later waits until the
        // heroes are like this again.
        var usual = heroes.SelectMany(Lasting).ToArray();
        foreach (var place in places)
            foreach (var (newcomer, health, how) in new[] { (heroes[1], 1, "well"), (heroes[2], 0.5f, "hurt") })
            {
                // Visit answers in the order of the heroes passed, first the one who comes again
                // and then the newcomer. The newcomer for "hurt" is another than for "well", since
                // the first of them has been there by then.
                var (again, first) = Visit(place, health, 1, times: 1, heroes[0], newcomer) is [var one, var other] ? (one, other) : default;
                problems.AddRange(
                    from name in again.Keys.Intersect(first.Keys)
                    where Math.Abs(again[name] - first[name]) > 0.01 + Math.Max(Math.Abs(again[name]), Math.Abs(first[name])) / 2 // it may have come a moment later
                    select $"{place.GetType().Name}: two heroes who are {how} step in and out. Who has been there before, hurt, gets {again[name]:0.##} {name} by it, and who hasn't {first[name]:0.##}: "
                        + "what is remembered of the first visit and never forgotten? Whoever is written down when he comes is crossed out when he goes");
                Rest();
            }
        foreach (var place in places)
        {
            // Three short visits may bring up to half as much again as a single one. If one visit
            // gives 10, then 15 passes and 30 is reported.
            var (often, once) = (Visit(place, 1, 0.2, times: 3, heroes[0])[0], Visit(place, 1, 0.2, times: 1, heroes[1])[0]);
            problems.AddRange(
                from name in often.Keys.Intersect(once.Keys)
                where Math.Abs(often[name]) > 0.01 + 1.5 * Math.Abs(once[name])
                select $"{place.GetType().Name}: who steps in and out three times in a second gets {often[name]:0.##} {name} by it, and who does so once {once[name]:0.##}. What lasts a while is given back before it is given again");
            Rest();
        }
        Found.Nothing(problems);

        // Until it has worn off, or the next visit would be blamed.
        void Rest()
        {
            // Waits one second in any case and then up to ten more, ending early when nothing lent
            // is left on any hero. If something stays for good, the test goes on all the same.
            World.Run(1);
            for (var second = 0; second < 10 && !heroes.SelectMany(Lasting).SequenceEqual(usual); second++)
                World.Run(1);
        }

        // What it has brought to each of them.
        static Dictionary<string, double>[] Visit(Component place, float health, double seconds, int times, params HeroInfo[] heroes)
        {
            foreach (var unit in ObjectActor.All)
                unit.SetDisabledAttack(true); // guards strike one of them
            foreach (var hero in heroes)
                hero.health = health * hero.maxHealth;
            var before = heroes.Select(Numbers).ToArray();
            for (; times > 0; times--)
            {
                foreach (var (index, hero) in heroes.Index())
                    AbilityTests.PutInPlace(hero, place.Transform.Position with { Y = 0 } + new Vector3(0.5f * index, 0, 0.3f));
                World.Run(seconds);
                foreach (var (index, hero) in heroes.Index())
                    AbilityTests.PutInPlace(hero, heroes[0].spawnPosition * 0.9f + new Vector3(0.5f * index, 0, 0));
                // The step out needs time as well: a place that takes something back when a hero
                // leaves must have done so before the numbers are read, and before he steps in
                // again.
                World.Run(0.2);
            }
            // Keeps only what could be counted both before and after, since a value that has just
            // appeared has nothing to be subtracted from.
            return [.. heroes.Zip(before, (hero, was) => Numbers(hero).Where(one => was.ContainsKey(one.Key)).ToDictionary(one => one.Key, one => one.Value - was[one.Key]))];
        }
    }

    /// <summary>One hero steps into each place, and another one right after him. Then they go home and wait.</summary>
    [Fact]
    public void What_places_lend_to_two_heroes_they_take_back_from_both()
    {
        var (heroes, places) = ThreeOfEachSide();
        var (first, second) = (heroes[0], heroes[1]);
        List<string> problems = [];
        foreach (var place in places)
        {
            if (place is Portal portal)
                portal.IsOpen = true; // though its guardian is there
            foreach (var unit in ObjectActor.All)
                unit.SetDisabledAttack(true);
            var (ofFirst, ofSecond) = (Lasting(first), Lasting(second));
            // The second steps in 0.6 seconds after the first, who is still standing there, so
            // both are in the place at the same time.
            foreach (var hero in (HeroInfo[])[first, second])
            {
                AbilityTests.PutInPlace(hero, place.Transform.Position with { Y = 0 } + new Vector3(0, 0, 0.3f));
                World.Run(0.6);
            }
            AbilityTests.PutInPlace(first, first.spawnPosition * 0.9f);
            AbilityTests.PutInPlace(second, first.spawnPosition * 0.8f);
            var (isFirstFree, isSecondFree) = (false, false);
            // Stops as soon as both are as before, and gives up after twelve seconds.
            for (var seconds = 0; seconds < 12 && !(isFirstFree && isSecondFree); seconds++)
            {
                World.Run(1);
                (isFirstFree, isSecondFree) = (Lasting(first).SequenceEqual(ofFirst), Lasting(second).SequenceEqual(ofSecond));
            }
            // Only one of them being free again is a problem here. If neither is, the place may
            // simply lend for longer than twelve seconds, and that is alike for both.
            if (isFirstFree != isSecondFree)
                problems.Add($"{place.GetType().Name}: two heroes step in, one right after the other. Later the {(isFirstFree ? "first" : "second")} one is as before, and the other one never is: does one field of the place hold what it has lent to all of them? "
                    + "Each has his own with hero.After(seconds, hero.Owed.ScaleSpeed(0.2f).Return)");
        }
        Found.Nothing(problems);
    }

    /// <summary>How much is lent to him, and all his attributes but his health.</summary>
    static float[] Lasting(HeroInfo hero) => [hero.Owed.Count, .. hero.ActorAttributes.Where(one => one != hero.Health).Select(one => MathF.Round(one.Value, 2))];

    /// <summary>All alike, with nobody else about, and one of each kind of places that do something to whoever steps in.</summary>
    static (HeroInfo[] Heroes, Component[] Places) ThreeOfEachSide()
    {
        TestMatch.Prepare();
        LocalMatch.Begin(GameVars.TypeOfHero.butcher, GameVars.GameTeam.TeamA, isBot: true);
        for (var seat = 1; seat < 6; seat++)
            LocalMatch.AddBot(GameVars.TypeOfHero.butcher, seat < 3 ? GameVars.GameTeam.TeamA : GameVars.GameTeam.TeamB);
        Scenes.Load(Arena3Lanes.Name);
        World.Run(0.1);
        // Switched off right after the first tenth of a second, before the long run, so that no
        // minions walk through the places.
        World.FindAll<MinionCreation>().ForEach(waves => waves.Object.IsActive = false);
        World.Run(20);
        AISession.GetInstance()!.PauseAllBOTS();
        // Tests count on this order: seats 0 to 2 are TeamA, and 3 to 5 TeamB. One place of each
        // type is enough, as the type decides what it does.
        return ([.. GameVars.heroesList.OrderBy(hero => hero.gameTeam)],
            [.. World.FindAll<Component>().Where(part => TestMatch.IsEntered(part) && part is not Manhole).DistinctBy(part => part.GetType())]); // which takes one alone
    }

    /// <summary>
    /// Names must be unique in a dictionary, so the first value of each name is taken. Everything
    /// becomes a double so that it can be subtracted, and a flag counts as 1 or 0.
    /// </summary>
    static Dictionary<string, double> Numbers(HeroInfo hero) => Belongings.Of(hero).DistinctBy(one => one.Name).ToDictionary(one => one.Name, one => Convert.ToDouble(one.Number));

    /// <summary>Two alike, alone in the arena and on the last level: else one would fell a stronger one, and a new level would bring something too.</summary>
    static void BeginDuel()
    {
        TestMatch.Prepare();
        LocalMatch.Begin(GameVars.TypeOfHero.butcher, GameVars.GameTeam.TeamA);
        LocalMatch.AddBot(GameVars.TypeOfHero.butcher, GameVars.GameTeam.TeamB);
        Scenes.Load(Arena3Lanes.Name);
        // One short step comes before the search for the waves, so that the arena has been through
        // its first turns.
        World.Run(0.1);
        World.FindAll<MinionCreation>().ForEach(waves => waves.Object.IsActive = false);
        World.Run(8);
        AISession.GetInstance()!.PauseAllBOTS();
        GameVars.heroesList.ForEach(hero => hero.updateExpirience(1_000_000));
    }

    static void Begin(GameVars.GameTeam own)
    {
        SoundManager.Open(Soundbook.Clips.Keys.ToDictionary(name => name, name => (SoundClip[])[new(name, 0.35f, () => [])]));
        TestMatch.Prepare();
        GameVars.wUI = true;
        PictureBook.Open();
        // The finder of that moment is kept and called by the new one, which notes the name of
        // each picture on the way. This must stand before the scene is loaded: a picture fetched
        // earlier has no name in Read and is only called "a picture".
        var find = Pictures.Find;
        Pictures.Find = name =>
        {
            var picture = find(name);
            // A name without a picture gives null, which can't be a key in a dictionary.
            if (picture is not null)
                pictures[picture] = name;
            return picture;
        };
        AccountUserLoginData.Instance.arenaGames = 100; // a newcomer is told more
        PrefManager.SetSelectedHero(GameVars.TypeOfHero.butcher); // the last match may have left another one
        LocalMatch.Begin(GameVars.TypeOfHero.butcher, own);
        LocalMatch.AddBot(GameVars.TypeOfHero.cop, own == GameVars.GameTeam.TeamA ? GameVars.GameTeam.TeamB : GameVars.GameTeam.TeamA);
        Scenes.Load(Arena3Lanes.Name);
        World.Run(0.1);
        World.FindAll<MinionCreation>().ForEach(waves => waves.Object.IsActive = false);
        World.Run(12);
        AISession.GetInstance()!.PauseAllBOTS();
        GameVars.heroesList.ForEach(hero => hero.updateExpirience(1_000_000)); // or he would rise only once
    }

    /// <summary>
    /// The steps lean on each other: whoever is felled is brought back before he is needed, the
    /// power-up is found before it is used, and the bomber falls before his bomb is taken and
    /// thrown. They are produced one by one while Round plays them, so creatures and towers are
    /// looked up in the state that the earlier steps have left.
    /// </summary>
    static IEnumerable<(string What, double Seconds, Action Happens)> Events()
    {
        var map = ArenaMap.Singleton!;
        yield return ("he fells a hero", 1.5, () => Fell(Foe, Me));
        yield return ("a foe comes back", 0.5, Foe.OnBuyBack);
        yield return ("he is hurt", 1, () => Me.hit(0.9f * Me.maxHealth, Foe, EffectTypes.Type.shotStrike, 0, DamageType.Pure));
        yield return ("he gets well", 1, () => Me.addHealth(Me.maxHealth));
        yield return ("he is felled", 3, () => Fell(Me, Foe));
        yield return ("he comes back", 1, Me.OnBuyBack);
        yield return ("he finds a power-up", 1, () => Me.powerupReceived(PowerupBox.PowerupType.healtRegeneration));
        yield return ("he uses it", 1, () => PracticeCast.Cast(Me, ObjectActor.PowerUpSlot, Foe));
        // One creature of each category on the player's side is enough.
        foreach (var creature in map.npc_Manager!._creatures.Where(creature => creature.Side == Me.gameTeam).DistinctBy(creature => creature.Info.typeCategory))
            yield return ($"he fells {creature.Info.typeCategory}", 0.5, () =>
            {
                // Back after two seconds, so that it stands there again when the events are played
                // a second time.
                creature.Lifetime.RespawnTime = 2;
                Fell(creature.Info, Me);
            });
        foreach (var team in (GameVars.GameTeam[])[Me.gameTeam, Foe.gameTeam])
        {
            var side = team == Me.gameTeam ? "his own side" : "the other side";
            yield return ($"a tower of {side} falls", 1, () => Fell(ArenaMap.GetTowers().First(tower => tower.gameTeam == team), team == Me.gameTeam ? Foe : Me));
            yield return ($"{side} takes a flag", 1, () => ArenaMap.GetFlag(team)!.setFlagState(Flag.TypeOfAction.conquested, team, team, Flag.LockState.Unlocked, false, 0, isNews: true));
            yield return ($"{side} loses it", 1, () => ArenaMap.GetFlag(team)!.LockFlagByNPC());
        }
        yield return ("a bomber comes", 1, () => map.detonationManager!.InstantiateDetonatorNPC());
        yield return ("he fells the bomber", 2, () => Fell(ArenaMap.GetNpcDetonator(0)!.Info, Me));
        yield return ("he takes the bomb", 1, () => ArenaMap.GetActivator()!.PickUp(Me.playerID));
        yield return ("he throws the bomb", 2, () => Me.ThrowActivator(Me.meshTransform.Position + new Vector3(3, 0, 3)));
        // Five seconds in which whatever comes late can still be noticed.
        yield return ("nothing happens", 5, () => { });
    }

    /// <summary>
    /// Goes through hit with the doer's name instead of setting the health, so that rewards, sounds
    /// and news follow as in a real fight.
    /// </summary>
    static void Fell(ObjectActor unit, HeroInfo by) => unit.hit(1e6f, by, EffectTypes.Type.shotStrike, 0, DamageType.Pure);

    /// <returns>What is noticed, and what has happened then.</returns>
    static Dictionary<string, string> Round(Action<string>? look = null)
    {
        // Seed, landing, full health and place are the same at the start of each round, so that
        // two rounds can differ only by what is remembered from before.
        Chance.Seed(1);
        Me.StartFlying();
        World.Run(1);
        Me.ReleaseFromGliderClicked();
        World.Run(4);
        foreach (var hero in GameVars.heroesList)
        {
            hero.health = hero.maxHealth;
            AbilityTests.PutInPlace(hero, hero.spawnPosition * 0.9f);
        }
        Dictionary<string, string> noticed = [];
        foreach (var (what, seconds, happens) in Events())
        {
            var gold = GameVars.heroesList.Select(hero => hero.ServerShop?.goldInPot).ToArray();
            happens();
            for (var left = seconds; left > 0; left -= 0.3)
            {
                World.Run(0.3);
                // The interface is read just once for an event, after its first 0.3 seconds, and
                // the voices at every step. TryAdd keeps the event that brought a thing first,
                // which is the one named in the messages.
                foreach (var one in left < seconds ? Heard() : Heard().Concat(Seen()))
                    noticed.TryAdd(one, what);
            }
            look?.Invoke(what);
            // Health and gained gold become part of a text that also names the event. If a reward
            // comes in the first round only, the second has another text here, and the first one
            // counts as missing.
            var both = GameVars.heroesList.Select((hero, at) => $"{100 * hero.health / hero.maxHealth:0} % of his health and {hero.ServerShop?.goldInPot - gold[at]} more gold");
            noticed.TryAdd($"has {string.Join(", and the other one ", both)} ({what})", what);
        }
        return noticed;
    }

    static IEnumerable<string> Endless() => Sound.Voices.Where(voice => voice.Loops).Select(voice => voice.Clip.Name);

    internal static IEnumerable<string> Heard() => Sound.Voices.Select(voice => $"hears {voice.Clip.Name}");

    /// <summary>
    /// Runs of digits, commas, colons and points become one sign, so "+150" and "+90" are both "+#"
    /// and a clock that goes on isn't something new. The words alone decide whether a label counts
    /// as the same.
    /// </summary>
    internal static IEnumerable<string> Seen() => InGameUtils.GetInGameGUI()!.Below<Element>().Where(part => part.IsActiveInScene)
        .Select(part => part is Label label ? $"reads {Regex.Replace(label.Text, "[0-9,:.]+", "#")}" : $"sees {part.GetType().Name} {part.Name}");
}
