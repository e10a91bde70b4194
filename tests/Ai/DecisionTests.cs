/*
 * Plays set situations and compares what a bot's state machine turns to with a table, and his use
 * of power-ups with a list. The main test runs Match, where each Row starts a new match, puts the
 * heroes in place and notes what holds in held. Then Unfair sets up one more match, with the same
 * heroes on both sides, and Untried, Vain and Distracted go on in that world, so their order
 * matters. The fields me and foe say whom the helpers work on; whatever is found along the way
 * gathers in torn. A second test walks one bot among the dead.
 */
using System.Numerics;
using System.Reflection;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>
/// What a bot turns to, by what he is at and what happens. Whoever adds a rule adds the situation that it is for; a rule that is turned round shows in the lines
/// that it decides.
/// </summary>
public sealed class DecisionTests : InWorld
{
    /// <summary>
    /// These are the columns of the table, from left to right. The header is made of them as well,
    /// so a state that is added or moved here changes each line of the table.
    /// </summary>
    static readonly BotState[] states =
    [
        BotState.Idle, BotState.Lane, BotState.Push, BotState.Attack, BotState.PersonalProtect, BotState.WalkToNearestNPC, BotState.AttackNPCSingle, BotState.GoToHeal, BotState.Rally,
    ];

    /// <summary>
    /// Whoever sets up a situation sets these first, and nearly all helpers below read them. In the
    /// table he is of team A and the foe of team B; in Unfair the sides change, so what comes after
    /// it has to set them again if it needs a certain team.
    /// </summary>
    HeroInfo me = null!, foe = null!;

    /// <summary>
    /// A cell tells where one thought leads from the state above it, and "-" that he stays. Names
    /// are cut to 12 letters, as Row writes them: PersonalProtect is PersonalProt. So "a foe, hurt"
    /// under Push means that he goes on pushing, and under Lane that he turns to Attack.
    /// </summary>
    const string expected = """
                          Idle         Lane         Push         Attack       PersonalProt WalkToNeares AttackNPCSin GoToHeal     Rally
        nothing           Lane         -            -            Lane         Idle         -            Idle         SearchPoweru Idle
        dead              Dead         Dead         Dead         Dead         Dead         Dead         Dead         Dead         Dead
        a foe             Attack       PersonalProt DefendTower  -            -            Attack       PersonalProt SearchPoweru Idle
        all of them       Attack       PersonalProt DefendTower  -            -            Attack       PersonalProt SearchPoweru Idle
        a dying foe       Attack       PersonalProt DefendTower  -            -            Attack       PersonalProt SearchPoweru Idle
        a foe, hurt       GoToHeal     Attack       -            GoToHeal     Idle         Attack       GoToHeal     Attack       GoToHeal
        a foe, hurt, wins GoToHeal     Attack       -            -            Idle         Attack       Idle         Attack       Idle
        hurt              GoToHeal     -            -            Lane         Idle         -            Idle         -            Idle
        in a well         Lane         -            -            Lane         Idle         -            Idle         -            Idle
        a tower aims      Lane         -            -            Lane         Idle         -            Idle         -            Idle
        a foe and a tower Lane         -            -            Lane         Idle         -            Idle         -            Idle
        a foe at a tower  DefendTower  DefendTower  DefendTower  Lane         Idle         DefendTower  DefendTower  SearchPoweru Idle
        the same, in fire Lane         -            -            Lane         Idle         -            Idle         -            Idle
        a foe at home     DefendMainBa DefendMainBa DefendMainBa Lane         Idle         DefendMainBa DefendMainBa SearchPoweru Idle
        a minion at home  Rally        Rally        Rally        Rally        Rally        Rally        Rally        SearchPoweru -
        a call            Rally        Rally        Rally        Rally        Rally        Rally        Rally        SearchPoweru -
        a creature        Lane         -            AttackNPCSin Lane         Idle         AttackNPCSin -            SearchPoweru Idle
        a strong creature Lane         -            -            Lane         Idle         AttackNPCSin -            SearchPoweru Idle
        their boss        Lane         DeffendFromB -            Lane         Idle         -            Idle         SearchPoweru Idle
        our boss          Lane         SupportBigBo -            Lane         Idle         -            Idle         SearchPoweru Idle
        a trap            Lane         TrappedByAre -            Lane         Idle         -            Idle         SearchPoweru Idle
        a bomb            CatchActivat CatchActivat CatchActivat Lane         Idle         CatchActivat CatchActivat SearchPoweru Idle
        a bomb in hand    GoToTouchdow GoToTouchdow -            Lane         Idle         GoToTouchdow GoToTouchdow SearchPoweru GoToTouchdow
        a power-up        SearchPoweru SearchPoweru -            Lane         Idle         -            Idle         SearchPoweru Idle
        a power-up, alarm DefendMainBa DefendMainBa DefendMainBa Lane         Idle         DefendMainBa DefendMainBa SearchPoweru Idle
        """;

    /// <summary>What he does with each power-up, and in which of these situations.</summary>
    const string uses = """
        healtRegeneration in a fight on his own place: a foe, hurt; a foe, hurt, wins; hurt
        healtRegeneration on the way on his own place: a foe, hurt; a foe, hurt, wins; hurt; in a well
        invisibility on the way on his own place: a foe; all of them; a dying foe; a foe, hurt; a foe, hurt, wins; a tower aims; a foe and a tower; the same, in fire
        mines in a fight on his own place: a foe and a tower
        mines on the way on his own place: a foe; all of them; a dying foe; a foe, hurt; a foe, hurt, wins; a tower aims; a foe and a tower; the same, in fire
        slowEnemy in a fight on a foe: a dying foe
        slowEnemy on the way on a foe: a foe; all of them; a dying foe; a foe, hurt; a foe, hurt, wins; a foe and a tower
        speedIncrease in a fight on a foe: a dying foe
        speedIncrease on the way on his own place: a foe; all of them; a dying foe; a foe, hurt; a foe, hurt, wins; a tower aims; a foe and a tower; the same, in fire
        swapPlayer in a fight on a foe: a foe; all of them; a dying foe; a foe, hurt; a foe, hurt, wins
        """;

    /// <summary>
    /// One match is enough if all is as written. Otherwise further ones are played, each with
    /// another seed, and a row is told only if none of them has shown it as the table has it.
    /// </summary>
    [Fact]
    public void A_bot_turns_to_what_matters_most_whatever_his_team_is_and_by_what_he_sees()
    {
        var (rows, used) = Match();
        // Copied now, because further matches and the swings that Unfair looks for add to taken,
        // too. Undecided is to ask about what the first match has brought, and not about those.
        string[] decided = [.. taken];
        // What the first match has put into torn is told in any case. Further matches are for the
        // table and the list alone, so what they add is taken out again below.
        var known = torn.Count;
        // Zip pairs by place and ends with the shorter side, so a new situation needs its call in
        // Rows and its line in the table at the same height. The lines are compared as whole
        // texts, spaces included.
        var wrong = expected.Split('\n').Zip(rows).Where(row => row.First != row.Second).ToArray();
        var wanted = uses.Split('\n').ToDictionary(PowerUpOf);
        // Both sides are asked: a use that is listed and doesn't come, and one that comes and
        // isn't listed.
        var misused = wanted.Keys.Union(used.Keys).Where(IsMisused).Order().ToArray();
        // The first match had number 1, so at most four more follow, with the numbers 2 to 5. As
        // soon as nothing is left to explain, it ends.
        while (wrong.Length + misused.Length > 0 && match < matches)
        {
            // Has to rise before the match is played, since Row takes its seed from it; otherwise
            // the same match would come again.
            match++;
            (var others, used) = Match();
            // A row that has come once as written is settled and stays so. For one that is left,
            // the message shows what the first match gave.
            wrong = [.. wrong.Where(row => !others.Contains(row.First))];
            // IsMisused reads used, which has just been replaced by that of the new match. So a
            // use is settled if its situations are as listed in any one match, and the message
            // shows those of the last.
            misused = [.. misused.Where(IsMisused)];
        }
        torn.RemoveRange(known, torn.Count - known);
        // The order counts. Unfair builds the world in which Untried, Vain and Distracted go on,
        // fills held for Untried and named for Undecided, and, like Vain, adds to torn, which
        // therefore stands last. The header is put before the wrong rows, so that their columns
        // can be read.
        Found.Nothing([.. wrong.Length == 0 ? [] : wrong.SelectMany(row => new[] { row.First, $"{row.Second}  <- now" }).Prepend(rows[0]).Append("Is that what a bot should do there? Then write the new row into the table"),
            .. misused.Length == 0 ? [] : misused.SelectMany(use => new[] { wanted.GetValueOrDefault(use), used.TryGetValue(use, out var now) ? $"{now}  <- now" : $"{use}: nowhere  <- now" }).OfType<string>()
                .Append("Is that where a bot should use this power-up, and nowhere else? Then write the new line into the list"), .. Unfair(), .. Untried(), .. Undecided(decided), .. Lost(), .. Vain(), .. Distracted(), .. torn]);

        // A use that is missing on one side gives null there, and so differs from any text on the
        // other.
        bool IsMisused(string use) => wanted.GetValueOrDefault(use) != used.GetValueOrDefault(use);
    }

    /// <summary>Until a situation comes, each new rule makes another match of it. What differs only by chance is as written in one of so many.</summary>
    const int matches = 5;
    /// <summary>
    /// Seed of the match that is being played, read by Row.
    /// </summary>
    int match = 1;

    (string[] Rows, Dictionary<string, string> Uses) Match()
    {
        // held goes on growing from match to match. Each situation adds one set to it, so the sets
        // from here on belong to the rows of this match, in the same order.
        var before = held.Count;
        var rows = Rows().ToArray();
        // The header has no set and is left out. Of what held in a row only the texts that begin
        // with the name of a power-up are taken, and turned round: from uses per situation to
        // situations per use. The name of the situation is read back from the first 18 letters of
        // the row, the width that Row gives it.
        var lines =
            from row in rows[1..].Zip(held[before..])
            from use in row.Second
            where Enum.GetNames<PowerupBox.PowerupType>().Any(use.StartsWith)
            group row.First[..18].Trim() by use into one
            select $"{one.Key}: {string.Join("; ", one)}";
        return (rows, lines.ToDictionary(PowerUpOf));
    }

    /// <summary>
    /// The key is the whole use, such as "mines in a fight on his own place", and not the power-up
    /// alone: mines have another line for what he does on the way.
    /// </summary>
    static string PowerUpOf(string line) => line.Split(':')[0];

    /// <summary>
    /// Being a record, two of them are equal if all their parts are. The test makes use of that: it
    /// sets the places equal and compares the rest at once.
    /// </summary>
    readonly record struct Moment(int Second, string State, Vector3 Place, int Gold);

    /// <summary>The same way through the arena, with gold for each plant and hurt now and then: once all others lie far away, and once beside him.</summary>
    [Fact]
    public void The_fallen_are_nothing_to_a_bot()
    {
        // Both ways begin with the same reset, seed and heroes, so where the dead lie is the only
        // thing that differs.
        var (alone, among) = (Way(areNear: false), Way(areNear: true));
        // State and gold have to agree exactly, the place only within 1 step. The first difference
        // is told and no more, since after it the two bots have gone different ways and everything
        // else would follow from that.
        Found.Nothing(alone.Zip(among)
            .Where(both => both.First with { Place = both.Second.Place } != both.Second || Vector3.Distance(both.First.Place, both.Second.Place) > 1)
            .Take(1).Select(both => $"All other heroes are dead. Where they lie far away, a bot has come to {both.First}; where they lie beside him, to {both.Second}. What he does there, buys or plants lacks the question whether they are dead"));

        static List<Moment> Way(bool areNear)
        {
            World.Reset();
            Settings.PutBack();
            Chance.Seed(1);
            TestMatch.Prepare();
            LocalMatch.Begin(GameVars.TypeOfHero.butcher, isBot: true, power: GameVars.LobbyAbility.rangedHealth);
            // With the butcher from above that makes five heroes: he and two more on his side or
            // against him of each type.
            foreach (var type in (GameVars.TypeOfHero[])[GameVars.TypeOfHero.cop, GameVars.TypeOfHero.amy])
            {
                LocalMatch.AddBot(type, GameVars.GameTeam.TeamA);
                LocalMatch.AddBot(type, GameVars.GameTeam.TeamB);
            }
            Scenes.Load(Content.Arena3Lanes.Name);
            World.Run(10);
            // Only the first one acts. The others are dead and paused, so that nothing but their
            // bodies can make a difference.
            var (bot, others) = (GameVars.heroesList[0], GameVars.heroesList[1..]);
            others.ForEach(other => (BotOf(other).IsPaused, other.dead, other.health) = (true, true, 0));
            // One of each plant is on offer, so that a choice for any of them can show in his
            // gold.
            bot._shop!.items.AddRange(Enum.GetValues<PlantFactory.PlantType>().Select(plant => new ShopItem(ItemGenerator.Id(plant), 30, 1)));
            return [.. Enumerable.Range(1, 50).Select(second =>
            {
                // Filled up again each second. What is missing from it when the second is over has
                // been spent in that second.
                bot._shop.pot.SetCoinsInPot(1000);
                // Happens in the seconds 10, 25 and 40, so he also has to think about healing
                // while the dead lie there.
                if (second % 15 == 10)
                    bot.health = 0.3f * bot.maxHealth;
                // He walks on, so they have to be brought after him each second, or they would
                // soon lie behind him in both ways.
                others.ForEach(other => other.meshTransform.Jump(areNear ? bot.meshTransform.Position + new Vector3(2, 0, 0) : new(-80, 0, 80)));
                World.Run(1);
                return new Moment(second, $"{BotOf(bot).Hsm!.CurrentState}", bot.meshTransform.Position, bot._shop.goldInPot);
            })];
        }
    }

    /// <summary>The conditions that held in each of the situations.</summary>
    readonly List<HashSet<string>> held = [];
    /// <summary>
    /// Findings of the methods that return nothing: swings, calls of the hurt, wells, and the dead
    /// and hidden. Some of these compare its Count with an earlier one, to stop after the first
    /// find.
    /// </summary>
    readonly List<string> torn = [];

    /// <summary>The conditions that have led him from one thing to another, and those that Moments are for.</summary>
    readonly HashSet<string> taken = [], named = [];

    /// <summary>
    /// Between these he can't decide at present: while a tower far from him is attacked, and nearly dead in his well with a foe beside it, which in a match
    /// mostly lasts a second, and now and then five. No more may come.
    /// </summary>
    static readonly BotState[][] swings = [[BotState.Lane, BotState.DefendTower], [BotState.GoToHeal, BotState.PersonalProtect, BotState.Idle]];

    /// <summary>It would take a team that hunts together, which none does at present.</summary>
    static readonly string[] elsewhere = ["AttackingNPCDoneForFlagGuardian"];

    /// <summary>Nothing leads there at present.</summary>
    static readonly BotState[] unused = [BotState.ActivatorAssist, BotState.GoToNPCWithTeam, BotState.AttackNPCWithTeam, BotState.Retreat, BotState.ProtectNPCTeam];

    /// <summary>A state has to be come to and left again, and a way is never taken whose condition another one above it has already.</summary>
    IEnumerable<string> Lost()
    {
        // Only the build of the machine is asked here, and nobody thinks. It still needs me to be
        // set, which the table has done before.
        var states = StateMachineUtil.Create(me.heroType, ContextOf(me, Lane.Top))!.States;
        foreach (var state in states)
        {
            var ways = state.GetTransitions();
            // A way from a state to itself doesn't make it used: somebody has to come from another
            // one.
            var isUsed = states.Any(other => other != state && other.GetTransitions().Exists(way => way.GetTargetState() == state));
            // Death leads out of a state, too, but isn't counted as a way out, or a bot who is
            // stuck would look well.
            if (isUsed && !ways.Exists(way => (BotState)way.GetTargetState().Id != BotState.Dead))
                yield return $"A bot never leaves {state.Id} but by his death: BotWays lacks a way out";
            if (!isUsed && !unused.Contains((BotState)state.Id))
                yield return $"No way in BotWays leads to {state.Id}";
            // Ways are told apart by the names that Name gives them, so two conditions with the
            // same name count as the same.
            foreach (var same in ways.GroupBy(Name).Where(same => same.Count() > 1))
                yield return $"{state.Id} has {same.Count()} ways with the condition {same.Key}: only the first is ever taken, to {same.First().GetTargetState().Id}";
        }
    }

    /// <summary>In every situation of the table, something above these in BotWays is true as well.</summary>
    static readonly string[] behindOthers = ["FoundNPC", "FoundNPCAndNoWave", "ArrivedAtBaseANdNoEnemies", "NpcWithActivatorSpawned", "HaveTargetsOutsideOfTheLane", "ArrivedAtBase", "ReturnToLaneFromAttack", "TooFarFromWaveAndNoNearDeathTargets"];

    /// <summary>
    /// A way passes if it has led somewhere in the first match, stands under Holds in Moments, or
    /// is in one of the two lists of exceptions. Only the ways of the outer states are asked, since
    /// Update notes no others in taken.
    /// </summary>
    IEnumerable<string> Undecided(string[] decided) => StateMachineUtil.Create(me.heroType, ContextOf(me, Lane.Top))!.States.Where(state => !unused.Contains((BotState)state.Id))
        .SelectMany(state => state.GetTransitions()).Select(Name).Distinct().Except([.. decided, .. named, .. elsewhere, .. behindOthers])
        .Select(way => $"{way} decides nothing in the table, so nobody reads there what a bot does by it. Rows get the situation that it is for, or Moments, if no row can have it");

    IEnumerable<string> Untried()
    {
        // A condition is tried if it held in at least one set and was missing in another. It is
        // enough to compare each set with the first: if none differs from that, it was true
        // everywhere or false everywhere.
        var untried = Ways(StateMachineUtil.Create(me.heroType, ContextOf(me, Lane.Top))!).Distinct().Except(elsewhere)
            .Where(way => held.TrueForAll(now => now.Contains(way) == held[0].Contains(way))).ToArray();
        // The hunts cost a run of the World for each place, so they are made only if there is
        // something to tell.
        var hunts = untried.Length == 0 ? [] : places.Select(place => (place.Name, Holds: Hunt(place.Place))).ToArray();
        return from way in untried
               let here = string.Join(", ", hunts.Where(hunt => hunt.Holds.Contains(way)).Select(hunt => hunt.Name))
               select $"{way} is {(held[0].Contains(way) ? "true" : "false")} in every situation, so nobody would see if it were wrong: Rows or Moments lack the one that it is for."
                   + (here == "" ? "" : $" While he hunts a foe it is true here: {here}. Is that where it should be?");
    }

    /// <summary>Parts of his health, one between each two at which a bot changes his mind.</summary>
    static readonly float[] shares = [1, 0.6f, 0.45f, 0.3f, 0.15f];

    /// <summary>What he does for the sake of a thing.</summary>
    static readonly BotState[] fetches = [BotState.RaiseFlag, BotState.SearchPowerup, BotState.AttackNPCSingle, BotState.WalkToNearestNPC, BotState.CatchActivatorFromGround, BotState.AttackNpcWithActivator];

    /// <summary>Whatever calls him only to where a thing is has to ask whether that has anything to give.</summary>
    IEnumerable<string> Vain()
    {
        // Unfair has ended with team B, and Hunt may have chosen others since.
        me = GameVars.heroesList.Find(hero => hero.gameTeam == GameVars.GameTeam.TeamA)!;
        // After this the creature that is chosen below is the one that can be met, and no other
        // camp draws him away.
        EmptyCamps();
        // Needs a power-up that lies ready. Unfair has let enough time pass for that; without one,
        // First throws.
        var (flag, box) = (ArenaMap.GetFlag(GameVars.GameTeam.TeamA)!, ArenaMap.GetPowerups(GameVars.GameTeam.undefined).OfType<PowerUpsRespown>().First(place => place.Current != null));
        // The farthest from the flag, so that what holds near the one isn't also found near the
        // other.
        var creature = ArenaMap.GetNpcManager()!.GetAllCreatures().Select(creature => creature.Info).MaxBy(creature => Vector3.Distance(creature.meshTransform.Position, flag.Transform.Position))!;
        creature.dead = false;
        flag.UnlockFlagByNPC();
        (string Name, Vector3 Place, Action UseUp)[] things =
        [
            .. ArenaMap.GetFountains().Select((well, index) => ($"well {index}", well.Transform.Position, (Action)(() => well.currentEnergy = 0))),
            ("a flag", flag.Transform.Position, flag.LockFlag),
            ("a power-up", box.Transform.Position, () => box.Current!.Object.Destroy()),
            ("a camp", creature.meshTransform.Position, () => creature.dead = true),
        ];
        // What holds at each thing and for each share of his health, as full[thing][share], taken
        // while everything still has something to give. It has to be complete before the first
        // thing is used up below.
        var full = things.Select(thing => shares.Select(share => Look(thing.Place, share)).ToArray()).ToArray();
        // Has to come before the things are used up as well: a flag that is locked calls nobody,
        // and no difference would show.
        foreach (var told in (string[])[.. Polite("a power-up", BotState.SearchPowerup, box.Transform.Position), .. Polite("a flag", BotState.RaiseFlag, flag.Transform.Position),
            .. Polite("a creature", BotState.AttackNPCSingle, creature.meshTransform.Position)])
            yield return told;
        // The last three are the flag, the power-up and the camp. The wells stand before them and
        // get their own call, because there he stands in the thing and not beside it.
        foreach (var (name, place, _) in things[^3..])
            LookForSwingsBesideOthers(name, place);
        LookForSwingsBesideOthers("a well", things[0].Place, own: 0);
        // Things stay used up once it was their turn. That does no harm to the comparison, as full
        // was taken before.
        foreach (var (index, (name, place, useUp)) in things.Index())
        {
            useUp();
            foreach (var (number, share) in shares.Index())
            {
                // What holds with the same health near things of another kind as well isn't for
                // the sake of this one. The first four letters tell the kinds apart: "well 0" and
                // "well 1" are both "well", while "a flag" gives "a fl" and "a camp" gives "a ca".
                // Things within 30 steps don't count, since the same thing may be seen from there.
                var elsewhere = things.Index().Where(other => other.Item.Name[..4] != name[..4] && Vector3.Distance(other.Item.Place, place) > 30).SelectMany(other => full[other.Index][number]);
                // Left are the ways that are open with the thing full and used up, and not at the
                // other kinds: he would come though there is nothing.
                foreach (var way in full[index][number].Intersect(Look(place, share)).Except(elsewhere))
                    yield return $"{way} holds near {name}, and nowhere else, with {100 * share:0} % of his health. It holds there as well when there is nothing to get: he would come in vain";
            }
        }
        // Until now one of each was used up. From here on no flag, power-up or creature may be
        // left in the whole arena, so that any way to fetch one is wrong.
        ArenaMap.GetFlags().ForEach(flag => flag?.LockFlag());
        ArenaMap.GetPowerups(GameVars.GameTeam.undefined).OfType<PowerUpsRespown>().Where(place => place.Current != null).ToList().ForEach(place => place.Current!.Object.Destroy());
        EmptyCamps();
        foreach (var (name, place, _) in things)
        {
            // Called for what it does and not for its answer: it puts him there, alone and well.
            Look(place, 1);
            // A new machine for each place, so that nothing is kept from the last one. The ways
            // that start from GoToHeal aren't asked.
            foreach (var way in StateMachineUtil.Create(me.heroType, ContextOf(me, Lane.Top))!.States.Where(state => (BotState)state.Id != BotState.GoToHeal).SelectMany(state => state.GetTransitions()))
                if (fetches.Contains((BotState)way.GetTargetState().Id) && way.IsTriggered())
                    yield return $"{Name(way)} leads him to {way.GetTargetState().Id}, and there is no flag, power-up, creature or bomb left";
        }
        // Comes last, because the question before it needs an arena without a bomb.
        DropBomb();
        LookForSwingsBesideOthers("a bomb", ArenaMap.GetActivator()!.Transform.Position);

        // Puts him alone 3 steps from a place and gives the conditions that hold there. The names
        // are gathered into a set at once, so they stay as they were when he moves on.
        HashSet<string> Look(Vector3 place, float health)
        {
            Part();
            me.dead = false;
            me.meshTransform.Jump(place + new Vector3(3, 0, 0));
            // Lets him notice where he is. Dead and parted, the others have no share in it.
            World.Run(0.2);
            // Set after the run, since a well would have changed it meanwhile.
            me.health = health * me.maxHealth;
            return [.. Ways(StateMachineUtil.Create(me.heroType, ContextOf(me, Lane.Top))!, onlyOpen: true)];
        }
    }

    /// <summary>He may leave a thing to whoever is nearer to it or worse off, or be the first there, but has to settle for one of them.</summary>
    void LookForSwingsBesideOthers(string name, Vector3 thing, float own = 8)
    {
        // As soon as one swing is found here, no more are looked for beside this thing: one cause
        // would else be told up to ninety times.
        var known = torn.Count;
        me._shop!.pot.SetCoinsInPot(0); // or he would buy a plant now and then
        // The other one stands once nearer to the thing and once farther than he, 4 and 12 steps
        // against his 8. In a well he has 0, so there both distances, 2 and 7, are farther.
        foreach (var (who, isFriend, isBot) in ((string, bool, bool)[])[("a foe", false, true), ("a bot of his side", true, true), ("a player of his side", true, false)])
            foreach (var away in (float[])(own == 0 ? [2, 7] : [4, 12]))
            {
                Part();
                // The last of a side. For his own side that isn't himself, since he was taken from
                // the front of the list.
                var other = GameVars.heroesList.FindLast(hero => hero.gameTeam == me.gameTeam == isFriend)!;
                (me.dead, other.dead, other.isBot) = (false, false, isBot);
                me.meshTransform.Jump(thing + new Vector3(own, 0, 0));
                other.meshTransform.Jump(thing + new Vector3(away, 0, 0));
                World.Run(0.2);
                // Each share of his is tried with three of the other one, as who gives way may
                // hang on who is worse off. Both are set after the run, so that it can't change
                // them.
                foreach (var share in shares)
                    foreach (var left in (float[])[1, 0.45f, 0.05f])
                    {
                        (me.health, other.health) = (share * me.maxHealth, left * other.maxHealth);
                        if (torn.Count == known)
                            LookForSwings($"{who} with {100 * left:0} % of his health is {away} steps from {name}, and he {own} steps, with {100 * share:0} % of his", ContextOf(me, Lane.Top));
                    }
                // The same heroes are used again, and a player left behind here would be treated
                // as one in all that follows.
                other.isBot = true;
            }
    }

    /// <summary>Who fights, and has no ability ready, goes on with the foe beside him, whatever another one would be worth who is out of his reach.</summary>
    IEnumerable<string> Distracted()
    {
        GameVars.wSuperAttack = false;
        // The first and the last of team B, so that they are two different heroes. The tower is
        // theirs, in the middle lane.
        var (tower, foes) = (Tower(GameVars.GameTeam.TeamB), GameVars.heroesList.FindAll(hero => hero.gameTeam == GameVars.GameTeam.TeamB));
        var (near, far) = (foes[0], foes[^1]);
        (string What, Action Happens)[] lures =
        [
            ("is well", () => { }),
            ("is hurt", () => far.health = 0.4f * far.maxHealth),
            ("is nearly dead", () => far.health = 0.05f * far.maxHealth),
            ("carries a power-up", () => far.powerupReceived(PowerupBox.PowerupType.airStrike)),
            ("stands before a tower that is about to fall", () => (tower.dead, tower.health) = (false, 0.05f * tower.maxHealth)),
            ("carries a bomb", () => ArenaMap.GetActivator()!.PickUp(far.playerID)),
        ];
        // Each lure is tried with each hero of team A, since what a foe is worth may hang on who
        // fights.
        foreach (var (what, happens) in lures)
            foreach (var hero in GameVars.heroesList.Where(hero => hero.gameTeam == GameVars.GameTeam.TeamA))
            {
                Part();
                // The messages and helpers go by this field, so it has to follow the loop.
                me = hero;
                (me.dead, near.dead, far.dead, tower.dead) = (false, false, false, true);
                // He stands 10 and 10 from the tower, the near foe 2 steps from him, and the far
                // one 8 and 8 from him: that is 11.3 steps, the 11 of the message, and puts that
                // foe just before the tower.
                me.meshTransform.Jump(tower.Transform.Position - new Vector3(10, 0, 10));
                near.meshTransform.Jump(me.meshTransform.Position + new Vector3(2, 0, 0));
                far.meshTransform.Jump(me.meshTransform.Position + new Vector3(8, 0, 8));
                World.Run(0.2);
                // The lure comes after the run, so that time can't undo it before he thinks.
                happens();
                near.attackTarget = me;
                me.CancelAttack(); // in the midst of a blow he wouldn't turn to anybody
                // Made by hand and not by ContextOf: Accuracy is 1 here, whatever the difficulty
                // of the bot is, so the answer doesn't hang on that.
                var machine = StateMachineUtil.Create(me.heroType, new(BotOf(me).Input, BotOf(me).Output, Lane.Mid, BotOf(me).Data, new() { Accuracy = 1 }))!;
                // He is already in the fight with the near one; the question is whether he stays
                // with him.
                machine.CurrentState = machine.States.First(state => (BotState)state.Id == BotState.PersonalProtect);
                // Here the actions are done at each thought, unlike in LookForSwings, because they
                // may choose his target, and the target is what is asked.
                for (var thoughts = 0; thoughts < 3; thoughts++)
                    Update(machine).ForEach(act => act());
                // Another state is no fault as long as he keeps the foe. The message tells whether
                // he runs after the far one or has turned to something else.
                if (me.AttackTarget2 != near.meshTransform)
                {
                    yield return $"A bot ({me.heroType}) leaves the foe who fights him when another one, 11 steps away, {what}: he {(me.AttackTarget2 == far.meshTransform ? "runs after that one" : $"turns to {machine.CurrentState.Id}")}. "
                        + $"What makes a foe worth more than the nearest one has to ask whether he is in reach. If he is meant to be worth the way, take that out of {nameof(lures)}";
                    // One hero is enough to show it; the next lure follows.
                    break;
                }
            }
    }

    /// <summary>He may leave a thing to a player of his side, but not to one who is far from it, or who is no nearer and has a power-up already.</summary>
    IEnumerable<string> Polite(string name, BotState fetching, Vector3 thing)
    {
        // The last of his side, who plays the part of a player while Open asks.
        var player = GameVars.heroesList.FindLast(hero => hero.gameTeam == me.gameTeam)!;
        // Open is asked twice, once without the player and once with him 17 steps from the thing
        // and so 5 behind the bot. What is in the first answer and not in the second has been left
        // to him.
        foreach (var way in Open(12).Except(Open(12, his: 17)))
            yield return $"A bot goes for {name} ({way}), but not if a player of his side stands behind him, farther from it than he. What is left to a player asks how far he is from the thing, and not from the bot";
        // Who carries one already matters to power-ups alone, so for flags and creatures it ends
        // here.
        if (fetching != BotState.SearchPowerup)
            yield break;
        // The player is at 4 steps and the bot at 12, but he has his hands full, so the way has to
        // stay open.
        foreach (var way in Open(12).Except(Open(12, his: 4, carries: true)))
            yield return $"A bot goes for {name} ({way}), but not if a player of his side stands beside it who carries one already and can't take it: nobody would, as long as he stands there. What is left to a player asks whether he needs it";
        // Now it is the bot who is nearer, 3 steps against 9.
        foreach (var way in Open(3).Except(Open(3, his: 9, carries: true)))
            yield return $"A bot is beside {name} and goes for it ({way}), but not if a player of his side is somewhere near who carries one already: nobody would take it. What is left to a player asks whether he needs it";
        // Both come from the other side, at 25 and 20 steps: nearer is not near.
        foreach (var way in Open(-25).Except(Open(-25, his: -20, carries: true)))
            yield return $"A bot goes for {name} ({way}), but not if a player of his side is far from it and a little nearer than he, and carries one already: nobody would take it. What is left to a player asks whether he needs it, or is beside it";

        // The conditions that lead to fetching and hold now. Without his, the player is dead and
        // at home, so he doesn't count.
        HashSet<string> Open(float own, float? his = null, bool carries = false)
        {
            Part();
            (me.dead, player.dead, player.isBot) = (false, his is null, false);
            // Negative steps put him on the other side of the thing.
            me.meshTransform.Jump(thing + new Vector3(own, 0, 0));
            player.meshTransform.Jump(his is { } away ? thing + new Vector3(away, 0, 0) : player.spawnPosition);
            // Given before the run, so that the bot can know of it when he is asked.
            if (carries)
                player.powerupReceived(PowerupBox.PowerupType.airStrike);
            World.Run(0.2);
            var context = ContextOf(me, Lane.Top);
            // For power-ups the place he would go to is part of the text: if he turns from this
            // one to another, the condition is the same, and still it counts as a change. All is
            // put into a set before the player is turned back into a bot.
            HashSet<string> open = [.. StateMachineUtil.Create(me.heroType, context)!.States.SelectMany(state => state.GetTransitions())
                .Where(way => (BotState)way.GetTargetState().Id == fetching && way.IsTriggered())
                .Select(way => fetching == BotState.SearchPowerup ? $"{Name(way)}, at {context.GetNearestPowerupPlace()?.Transform.Position:0}" : Name(way))];
            (player.isBot, player.weapons[ObjectActor.PowerUpSlot]) = (true, null);
            return open;
        }
    }

    /// <summary>The conditions that hold when he is after a foe there.</summary>
    HashSet<string> Hunt(Vector3 place)
    {
        // Everybody is sent away first, then the two are brought together 2.5 steps apart. It
        // replaces me and foe, so a caller who needs others has to set them afterwards.
        Part();
        (me, foe) = (GameVars.heroesList.Find(hero => hero.gameTeam == GameVars.GameTeam.TeamA)!, GameVars.heroesList.Find(hero => hero.gameTeam == GameVars.GameTeam.TeamB)!);
        me.dead = foe.dead = false;
        foreach (var tower in (ObjectBuilding[])[Tower(GameVars.GameTeam.TeamA), Tower(GameVars.GameTeam.TeamB)])
            (tower.dead, tower.health) = (false, tower.maxHealth); // moments have struck them
        me.meshTransform.Jump(place);
        foe.meshTransform.Jump(place + new Vector3(2.5f, 0, 0));
        // The targets are set after this run, in which the two could have chosen others.
        World.Run(0.5);
        (me.attackTarget, me.AttackTarget2) = (foe, foe.meshTransform);
        return [.. Ways(StateMachineUtil.Create(me.heroType, ContextOf(me, Lane.Top))!, onlyOpen: true)];
    }

    /// <summary>
    /// The order is that of the table, as the two are paired by place. The first entry calls the
    /// other Row, which only writes cells, and gives the header. Each of the rest starts its own
    /// match, so an action may spoil whatever it likes.
    /// </summary>
    IEnumerable<string> Rows() =>
    [
        Row("", states.Select(state => $"{state}")),
        Row("nothing", () => { }),
        Row("dead", () => me.dead = true),
        Row("a foe", Meet),
        Row("all of them", () =>
        {
            // Row has left the others of his team dead at home. Each has to be raised as well as
            // moved, or he would count for nothing.
            foreach (var hero in GameVars.heroesList.Where(hero => hero.gameTeam == foe.gameTeam))
            {
                hero.dead = false;
                hero.meshTransform.Jump(me.meshTransform.Position + new Vector3(3, 0, 0));
            }
        }),
        Row("a dying foe", () =>
        {
            Meet();
            // Leaves the foe as many points as before and makes them a twentieth of the whole:
            // nearly dead by share, while a blow takes no more of him than else.
            foe.maxHealth = 20 * foe.health;
        }),
        Row("a foe, hurt", () =>
        {
            Meet();
            // Here points and share both fall to 15 %, so he would lose the fight.
            me.health = 0.15f * me.maxHealth;
        }),
        Row("a foe, hurt, wins", () =>
        {
            Meet();
            // The share falls to 10 %, lower than in the row before, but he has kept his points.
            // That is what makes him win, and why Attack goes on here and not there.
            me.maxHealth = 10 * me.health;
        }),
        Row("hurt", () => me.health = 0.15f * me.maxHealth),
        Row("in a well", () =>
        {
            // The nearest well, in which he then stands. At 45 % he is hurt, though not as badly
            // as in the row "hurt".
            me.meshTransform.Jump(ArenaMap.GetFountains().MinBy(well => Vector3.Distance(well.Transform.Position, me.meshTransform.Position))!.Transform.Position);
            me.health = 0.45f * me.maxHealth;
        }),
        Row("a tower aims", () => me.meshTransform.Jump(Tower(GameVars.GameTeam.TeamB).Transform.Position - new Vector3(6, 0, 6))),
        Row("a foe and a tower", () =>
        {
            me.meshTransform.Jump(Tower(GameVars.GameTeam.TeamB).Transform.Position - new Vector3(6, 0, 6));
            // Comes after the jump, since Meet puts the foe beside wherever he is then.
            Meet();
        }),
        Row("a foe at a tower", () => foe.meshTransform.Jump(Tower(GameVars.GameTeam.TeamA).Transform.Position + new Vector3(3, 0, 3))),
        Row("the same, in fire", () =>
        {
            foe.meshTransform.Jump(Tower(GameVars.GameTeam.TeamA).Transform.Position + new Vector3(3, 0, 3));
            // The foe is at his tower as in the row before, but he himself is under theirs, 6 and
            // 6 steps from it. The table shows that nobody is defended from there.
            me.meshTransform.Jump(Tower(GameVars.GameTeam.TeamB).Transform.Position - new Vector3(6, 0, 6));
        }),
        Row("a foe at home", Alarm),
        Row("a minion at home", () =>
        {
            var hall = ArenaMap.GetMainBase(GameVars.GameTeam.TeamA)!;
            hall.invulnerable = false;
            // Needs a minion of team B that lives. The 32 seconds in Row have brought some;
            // without one, First throws.
            var minion = ObjectActor.All.OfType<HeroInfo>().First(actor => actor.IsMinion() && !actor.dead && actor.gameTeam == GameVars.GameTeam.TeamB);
            // So much that it can't fall in the half second before he is asked.
            minion.health = minion.maxHealth = 1e6f;
            minion.meshTransform.Jump(hall.meshTransform.Position + new Vector3(9, 0, 9));
        }),
        Row("a call", () => AISession.GetInstance()!.GetTeamSharedContextManager(GameVars.GameTeam.TeamA).Call.Hear(new(30, 0, 0))),
        Row("a creature", () => MeetCreature()),
        Row("a strong creature", () => MeetCreature().health = 1e6f),
        Row("their boss", () => Send(GameVars.GameTeam.TeamB)),
        Row("our boss", () => Send(GameVars.GameTeam.TeamA)),
        Row("a trap", () => me.TrapManager.Add(new(TrapPriority.Low, TrapType.AreaRingTrap, [me], null!))),
        Row("a bomb", () =>
        {
            // Has to come first: the bomb that the next line goes to is there only when its
            // carrier has fallen.
            DropBomb();
            me.meshTransform.Jump(ArenaMap.GetActivator()!.Transform.Position + new Vector3(6, 0, 0));
        }),
        Row("a bomb in hand", () =>
        {
            DropBomb();
            // Taken up by his playerID, wherever it lies; he doesn't have to walk there.
            ArenaMap.GetActivator()!.PickUp(me.playerID);
        }),
        Row("a power-up", GoToPowerUp),
        Row("a power-up, alarm", () =>
        {
            // May let up to 60 seconds pass, so the foe is sent to the hall only after it.
            GoToPowerUp();
            Alarm();
        }),
    ];

    /// <summary>
    /// The hall is that of team A, his own in the table.
    /// </summary>
    void Alarm() => foe.meshTransform.Jump(ArenaMap.GetMainBase(GameVars.GameTeam.TeamA)!.meshTransform.Position + new Vector3(5, 0, 5));

    void GoToPowerUp()
    {
        var place = ArenaMap.GetPowerups(GameVars.GameTeam.undefined).OfType<PowerUpsRespown>().MinBy(place => Vector3.DistanceSquared(place.Transform.Position, me.meshTransform.Position))!;
        // Goes on a second at a time until something lies there. After 60 it gives up and goes on
        // without, and the row then shows a place with nothing in it.
        for (var seconds = 0; seconds < 60 && place.Current == null; seconds++)
            World.Run(1);
        EmptyCamps(); // creatures may have come meanwhile
        me.meshTransform.Jump(place.Transform.Position + new Vector3(4, 0, 0));
        me.weapons[ObjectActor.PowerUpSlot] = null; // he may carry one
    }

    /// <summary>
    /// The bomb comes from a creature that carries it: it is made, gets a moment to be there, and
    /// falls by one blow that is far more than it can have. The blow is his, so me has to be set.
    /// </summary>
    void DropBomb()
    {
        ArenaMap.Singleton!.detonationManager!.InstantiateDetonatorNPC();
        World.Run(0.2);
        ArenaMap.GetNpcDetonator(0)!.Info.hit(1e6f, me, EffectTypes.Type.shotStrike, 0, DamageType.Pure);
    }

    /// <summary>
    /// Marks the creatures that are there now. Later ones live, so whoever lets time pass has to
    /// call it again.
    /// </summary>
    static void EmptyCamps()
    {
        foreach (var creature in ObjectActor.All.Where(actor => actor.IsNpc()))
            creature.dead = true;
    }

    /// <summary>
    /// Row has just emptied the camps, so the creature has to be raised before he is put beside it.
    /// It is returned so that a row can change it, as the strong one does.
    /// </summary>
    HeroInfo MeetCreature()
    {
        var creature = ArenaMap.GetNpcManager()!.GetAllCreatures().Select(creature => creature.Info).First(creature => creature.typeCategory == GameVars.TypeOfCategory.npc_park_1);
        creature.dead = false;
        me.meshTransform.Jump(creature.meshTransform.Position + new Vector3(2, 0, 0));
        return creature;
    }

    /// <summary>
    /// The first building of the middle lane stands for the tower of a team throughout. Moments
    /// hurts and fells it, which is why Hunt and Distracted set it right again.
    /// </summary>
    static ObjectBuilding Tower(GameVars.GameTeam team) => ArenaMap.GetLaneManager(team, Lane.Mid)!.buildings[0];

    /// <summary>
    /// Makes a minion that is already on its way into the boss. As with the one at home, it gets so
    /// much health that it surely lives until he is asked.
    /// </summary>
    void Send(GameVars.GameTeam team)
    {
        var boss = ObjectActor.All.OfType<HeroInfo>().First(actor => actor.IsMinion() && !actor.dead && actor.gameTeam == team);
        boss.health = boss.maxHealth = 1e6f;
        ArenaMap.GetBigBossManager()!.setHeroInfo(boss);
    }

    /// <summary>An enemy hero beside him.</summary>
    void Meet()
    {
        // Three steps, inside the 5 within which Row lets the foe strike back. That he has him as
        // a target already is part of the situation.
        foe.meshTransform.Jump(me.meshTransform.Position + new Vector3(3, 0, 0));
        me.AttackTarget2 = foe.meshTransform;
    }

    /// <summary>Everybody is at home but him, who waits behind his tower.</summary>
    string Row(string what, Action happens)
    {
        // A new world for each row, so no row can change the next. The seed is set before the
        // match begins, so the same number gives the same match.
        World.Reset();
        Chance.Seed(match);
        TestMatch.OfBots();
        BotVariables.attackNPCprobability = 101;
        // Gives the match time to bring what some rows look for, such as minions of both sides.
        World.Run(32);
        // Paused, they don't think for themselves: what he does is asked of a machine of our own.
        // Dead and at home, nobody takes part but those whom a row raises.
        foreach (var hero in GameVars.heroesList)
        {
            (BotOf(hero).IsPaused, hero.dead) = (true, true);
            hero.meshTransform.Jump(hero.spawnPosition);
        }
        (me, foe) = (Of(GameVars.GameTeam.TeamA), Of(GameVars.GameTeam.TeamB));
        me.dead = foe.dead = false;
        EmptyCamps();
        // A safe point of the top lane on his own side, the same lane that the contexts below are
        // made for.
        me.meshTransform.Jump(BotOf(me).Input.GetSafePoint(Lane.Top, allied: true));
        World.Run(0.5);
        // He has had half a second to notice where he is, and gets another after the change, as
        // what he sees is brought up to date by the run and not by the jump.
        happens();
        World.Run(0.5);
        // He fights back.
        if (Vector3.Distance(foe.meshTransform.Position, me.meshTransform.Position) < 5)
            foe.attackTarget = me;
        // Has to come before all that follows: the checks below change his health, the wells, the
        // flags and the places of the others.
        var row = Row(what, states.Select(Next));
        // One set for each situation, no more and no fewer, as Match pairs them with the rows.
        held.Add([.. Decisions(Lane.Top)]);
        var health = me.health;
        // His own share comes first, so that the situation is tried as it is, and then the five
        // others. In full health, 1 isn't tried twice.
        foreach (var share in shares.Prepend(health / me.maxHealth).Distinct())
        {
            me.health = share * me.maxHealth;
            LookForSwings($"{what}, with {100 * share:0} % of his health", ContextOf(me, Lane.Top));
        }
        LookForCallsOfTheHurt(what);
        // LookForCallsOfTheHurt has left him with 25 %. The two checks that follow are to start
        // from the situation again.
        me.health = health;
        LookInWell(what);
        LookForTheDeadAndHidden(what);
        return row;

        // Who is still under his glider is passed over, as other conditions hold for him.
        static HeroInfo Of(GameVars.GameTeam team) => GameVars.heroesList.Find(hero => hero.gameTeam == team && !hero.IsUnderGlider)!;
    }

    /// <summary>What calls him to a fight elsewhere.</summary>
    static readonly BotState[] calls = [BotState.DefendMainBase, BotState.DefendTower, BotState.Rally, BotState.SupportBigBoss, BotState.DeffendFromBigBoss, BotState.Push];

    /// <summary>Who gets well isn't called away as long as one blow would send him back.</summary>
    void LookForCallsOfTheHurt(string what)
    {
        // Badly hurt, so that he has reason to stay where he heals.
        me.health = 0.25f * me.maxHealth;
        var machine = StateMachineUtil.Create(me.heroType, ContextOf(me, Lane.Top))!;
        // Two thoughts at most. If the first already leads to a fight, that is the call; if it
        // leads elsewhere, the second one from there may be, and the first way out is then as much
        // to blame.
        var next = After(machine, BotState.GoToHeal);
        var call = calls.Contains(next) ? next : After(machine, next); // he may think of it only when he has left
        // The text up to here leaves out the situation. So the same call is told once, with the
        // first row in which it came, and not for each row.
        if (calls.Contains(call) && $"A bot who goes to heal, or is in a well, is called away with 25 % of his health, to {call}" is var told && !torn.Exists(known => known.StartsWith(told)))
            torn.Add($"{told} ({what}). The first blow makes him turn round again, or he falls. "
                + $"What calls him out of {BotState.GoToHeal} has to ask for {nameof(StateMachineContext.ShouldHeal)}, too");
    }

    /// <summary>A dry well is as good as none. What is nearly used up may be too little to stay, and enough to come back for.</summary>
    void LookInWell(string what)
    {
        var wells = ArenaMap.GetFountains();
        // Only for rows that leave him in a well; for the others there is nothing to ask.
        if (wells.Find(well => well.Holds(me)) is not { } around)
            return;
        // What is so in full health, too, is for the sake of the place, and not of the water.
        torn.AddRange(shares[1..].SelectMany(AlsoInDryWell).Distinct().Except(AlsoInDryWell(1)).Select(way =>
            $"{way} is changed by a well in which a hurt bot stands, and as well by a dry one, which heals nobody. What asks whether he is in a well has to ask for its {nameof(around.currentEnergy)}"));
        // Counts from here, so that what has just been found about dry wells doesn't stop the
        // search for swings.
        var known = torn.Count;
        // From full to empty, with his health on both sides of the points where he may change his
        // mind. Where a little water is left, one rule may send him off and another call him back.
        foreach (var left in (float[])[around.maxEnergyForHealing, 400, 200, 90, 40, 0])
            foreach (var share in (float[])[0.9f, 0.6f, 0.48f, 0.45f, 0.3f, 0.15f])
            {
                (around.currentEnergy, me.health) = (left, share * me.maxHealth);
                if (torn.Count == known)
                    LookForSwings($"{what} with {left} left, and {100 * share:0} % of his health", ContextOf(me, Lane.Top));
            }

        // Compares three answers: with a full well, a dry one and none. What both wells change in
        // the same way against none hangs on the place and not on the water.
        string[] AlsoInDryWell(float share)
        {
            me.health = share * me.maxHealth;
            var (full, dry) = (Decide(around.maxEnergyForHealing), Decide(0));
            // Taken out of the list to see what he would do without it, and put back at once.
            // Until then no one may look for it; afterwards it stands at the end.
            wells.Remove(around);
            var none = Decide(0);
            wells.Add(around);
            return [.. Changed(none, full).Intersect(Changed(none, dry))];
        }

        HashSet<string> Decide(float energy)
        {
            // Only the water changes. Decisions sets the seed anew each time, so chance makes no
            // difference between two answers.
            around.currentEnergy = energy;
            return [.. Decisions(Lane.Top)];
        }
    }

    /// <summary>Who lies dead beside a thing, a creature or a building neither fetches nor guards it, and of a foe who is hidden there a bot knows nothing.</summary>
    void LookForTheDeadAndHidden(string what)
    {
        // Opens all flags and frees them, since a flag that nobody may raise would hide whether a
        // dead hero has a say in it.
        foreach (var flag in ArenaMap.GetFlags().OfType<Flag>())
        {
            flag.UnlockFlagByNPC();
            AISession.GetInstance()!.FlagsMap.Free(flag); // another bot may have meant to raise it
        }
        // All others who lie dead by now; a foe whom the row has raised isn't among them.
        var fallen = GameVars.heroesList.FindAll(hero => hero.dead && hero != me);
        LookBesideThings(what, fallen, "lies dead", "It lacks the question whether he is dead");
        var foes = fallen.FindAll(hero => hero.gameTeam != me.gameTeam);
        // They are hidden first and raised then, and fall again before they are seen. So at no
        // time does a foe stand there alive and in plain sight.
        var veils = foes.ConvertAll(foe => foe.Owed.Hide());
        foes.ForEach(foe => foe.dead = false);
        LookBesideThings(what, foes, "is hidden", "Nobody sees him there: it lacks the question whether he is invisible");
        foes.ForEach(foe => foe.dead = true);
        veils.ForEach(veil => veil.Return());
    }

    /// <summary>
    /// Puts all these heroes beside one thing after the other and asks whether that changes
    /// anything for him. Their places, his own and isBot are set back in the end.
    /// </summary>
    void LookBesideThings(string what, List<HeroInfo> heroes, string state, string advice)
    {
        // One machine for all questions. Nothing is run between them, so only the place of the
        // heroes can make a difference.
        var (machine, own) = (StateMachineUtil.Create(me.heroType, ContextOf(me, Lane.Top))!, me.meshTransform.Position);
        // By their index, 0 and 1 are bots, 2 and 3 players, 4 and 5 bots again. So both kinds lie
        // there together where there are enough.
        foreach (var (index, hero) in heroes.Index())
            hero.isBot = index / 2 % 2 == 0; // what is done for players is done for the living, too
        var things = NeverAwayTests.Things().Where(thing => thing is not InvisibilityPlace).Concat(ObjectActor.All.Where(unit => !unit.dead && (unit.IsNpc() || unit.IsBuilding())));
        // Things that stand on the same spot, to the nearest step, are asked about once. The list
        // is made before anybody jumps.
        foreach (var (name, place) in things.Select(thing => (thing.Object.Name, thing.Transform.Position)).DistinctBy(thing => Vector3.Round(thing.Position)).ToArray())
            foreach (var away in (float[])[4, 14])
            {
                // Once close to the thing, at 4 steps, and once at 14, where he would still have
                // to go to it.
                me.meshTransform.Jump(place + new Vector3(away, 0, 0));
                // Without them against with them, in both directions: a way that their presence
                // closes is as wrong as one that it opens.
                foreach (var way in Changed(Open(null), Open(place + new Vector3(1, 0, 0))))
                    if ($"{way} is changed by a hero who {state} beside a thing" is var told && !torn.Exists(known => known.StartsWith(told)))
                        torn.Add($"{told} ({name}, {away} steps from the bot; {what}). {advice}");
            }
        heroes.ForEach(hero => hero.isBot = true);
        heroes.ForEach(hero => hero.meshTransform.Jump(hero.spawnPosition));
        me.meshTransform.Jump(own);

        HashSet<string> Open(Vector3? at)
        {
            heroes.ForEach(hero => hero.meshTransform.Jump(at ?? hero.spawnPosition));
            return [.. Enumerable.Range(0, 2).SelectMany(_ => Ways(machine, onlyOpen: true))]; // some aren't asked at each thought
        }
    }

    /// <summary>
    /// It is protected, so it can be reached only by reflection. The copy is shallow: the fields
    /// are its own, while the objects in them are shared with the first context.
    /// </summary>
    static readonly MethodInfo copy = typeof(object).GetMethod("MemberwiseClone", BindingFlags.Instance | BindingFlags.NonPublic)!;

    /// <summary>While nothing changes around him a bot has to settle for something, whatever he was at and had in mind.</summary>
    void LookForSwings(string what, StateMachineContext context)
    {
        // The target belongs to the hero and not to the context, so a copy of that doesn't keep
        // it. It has to be saved by hand.
        var target = me.AttackTarget2;
        // Each state is tried as what he was at before, as a swing may show from one and not from
        // another.
        foreach (var start in StateMachineUtil.Create(me.heroType, context)!.States.Select(state => (BotState)state.Id).Except(unused))
        {
            // A copy for each start, so that what one line of thoughts has written into the fields
            // isn't known to the next.
            var own = (StateMachineContext)copy.Invoke(context, null)!;
            var machine = StateMachineUtil.Create(me.heroType, own)!;
            machine.CurrentState = machine.States.First(state => (BotState)state.Id == start);
            // Six thoughts are enough to pass through a few states first and then settle. They are
            // made at once, into an array, before anything is given back.
            var thoughts = Enumerable.Range(0, 6).Select(_ => Think(machine)).ToArray();
            // In his thoughts he may have claimed a flag or a power-up. Others know of such
            // claims, so they have to be given back, or the next start would find them taken.
            own.FreeFlag();
            own.FreePowerupPlace();
            me.AttackTarget2 = target; // his thoughts are no part of the situation
            // He has settled if the last two thoughts are the same. Of the known swings as many
            // thoughts are compared as they have states, in any order: after Lane, DefendTower,
            // Lane, DefendTower the last two are just the first of them.
            if (thoughts[^1] == thoughts[^2] || swings.Any(known => known.ToHashSet().SetEquals(thoughts.TakeLast(known.Length))))
                continue;
            torn.Add($"{what}: a bot can't decide, and turns to something else at each thought: {string.Join(", ", thoughts.Prepend(start))}. "
                + "What leads him back to the one has to ask for what has made him leave it");
            // One start is enough to show it. The others would mostly end in the same swing.
            break;
        }

        // Does the actions only when he turns to something else, and so leaves out what he would
        // do while he stays at it. For the time between two thoughts no World is run.
        BotState Think(BehaviourHSM machine)
        {
            var last = machine.CurrentState;
            var actions = Update(machine);
            if (machine.CurrentState != last)
                actions.ForEach(act => act());
            return (BotState)machine.CurrentState!.Id;
        }
    }

    /// <summary>
    /// One thought. It notes in taken the name of the way that has led on, and leaves it to the
    /// caller whether the actions are done.
    /// </summary>
    List<Action> Update(BehaviourHSM machine)
    {
        var last = machine.CurrentState!;
        var actions = machine.Update().actions;
        // The machine doesn't tell which way it took. So it is looked up as the first one of the
        // old state that leads to the new one and holds; this has to be done before the actions
        // change anything.
        if (machine.CurrentState != last)
            taken.UnionWith(last.GetTransitions().Where(way => way.GetTargetState() == machine.CurrentState && way.IsTriggered()).Take(1).Select(Name));
        return actions;
    }

    /// <summary>
    /// What goes into a cell of the table, with a new machine and context for each, so that the
    /// columns don't depend on one another.
    /// </summary>
    string Next(BotState state) => After(StateMachineUtil.Create(me.heroType, ContextOf(me, Lane.Top))!, state) is var next && next == state ? "-" : $"{next}";

    /// <summary>
    /// Puts the machine straight into the state, without any way that leads there, and thinks once.
    /// The actions are dropped, so the situation stays as it is for the next cell.
    /// </summary>
    BotState After(BehaviourHSM machine, BotState state)
    {
        machine.CurrentState = machine.States.First(other => (BotState)other.Id == state);
        Update(machine);
        return (BotState)machine.CurrentState!.Id;
    }

    // ---- what holds for whatever is decided

    static readonly (string Name, Vector3 Place)[] places =
    [
        ("at home", new(-55, 0, -55)), ("on his lane", new(-58, 0, 10)), ("at his tower", new(-15, 0, -12)), ("at a well", new(-22, 0, 20)),
        ("beyond the river", new(10, 0, 30)), ("at their tower", new(13, 0, 8)), ("before their hall", new(46, 0, 46)),
    ];

    /// <summary>Buildings notice who is hidden, and everybody sees whom they strike.</summary>
    static readonly string[] toldByBuildings = ["DefendBase", "DefendTower"];

    /// <summary>Words in the names of what he does for friends, or with them.</summary>
    static readonly string[] forFriends = ["Allies", "Allied", "Friend", "friend"];
    /// <summary>
    /// Capitals count, which is why the list has both "Friend" and "friend".
    /// </summary>
    static bool IsForFriends(string what) => forFriends.Any(what.Contains);

    /// <summary>
    /// One hero stands somewhere, well or hurt, alone or beside another one. Each condition of a way and each use of an ability or power-up has to be the same for the other team
    /// at the same place of its own side, must know nothing of a foe who is hidden, and may not take a friend for a foe.
    /// </summary>
    IEnumerable<string> Unfair()
    {
        // Leaves the world of the table behind for good; the checks that come after use this one.
        World.Reset();
        TestMatch.Prepare();
        LocalMatch.Begin(GameVars.TypeOfHero.butcher, isBot: true, power: GameVars.LobbyAbility.rangedHealth); // as the others have it
        // The butcher of team A is there already, from Begin. So each side gets the same four
        // types, without which no answer of one team could be held against that of the other.
        foreach (var hero in (GameVars.TypeOfHero[])[GameVars.TypeOfHero.butcher, GameVars.TypeOfHero.amy, GameVars.TypeOfHero.grandma, GameVars.TypeOfHero.cop])
        {
            if (hero != GameVars.TypeOfHero.butcher)
                LocalMatch.AddBot(hero, GameVars.GameTeam.TeamA);
            LocalMatch.AddBot(hero, GameVars.GameTeam.TeamB);
        }
        Scenes.Load(Content.Arena3Lanes.Name);
        World.Run(0.1);
        // Minions would come to the places and make the two sides unequal, and the same place
        // different from one look to the next.
        World.FindAll<MinionCreation>().ForEach(waves => waves.Object.IsActive = false);
        GameVars.wBomber = false;
        World.Run(12);
        // Nobody thinks by himself or can be struck, so places and health stay as they are set
        // here.
        foreach (var hero in GameVars.heroesList)
            (BotOf(hero).IsPaused, hero.attackable) = (true, false);
        Part();
        World.Run(40); // until flags and power-ups are there

        // What is wrong and where it showed are kept apart, so that the same fault at many places
        // can be told once in the end.
        List<(string What, string Where)> problems = [];
        // Seven places with three shares of health each. For each of these, company of several
        // kinds is compared with nobody near.
        foreach (var (where, place) in places)
            foreach (var health in (float[])[1, 0.45f, 0.15f])
            {
                var told = $"{where}, with {100 * health:0} % of his health";
                // The measure for all that follows: whatever differs from it is owed to the
                // company.
                var alone = Both("nobody near", null);
                // All foes at once, nearly dead and thus as tempting as can be, but hidden. If he
                // decides otherwise than alone, something has looked at them.
                var hidden = Both("hidden foes", false, isHurt: true, areHidden: true).Except(toldByBuildings);
                problems.AddRange(hidden.Except(alone).Concat(alone.Except(hidden).Except(toldByBuildings)).Select(what => ($"A bot knows of foes who are hidden: {what}. Those whom he sees are among GetAllTargets. If it only says that a building of his side is attacked, which notices them, its name belongs into {nameof(toldByBuildings)}", told)));
                var (friend, foe) = (Both("a friend", true), Both("a foe", false));
                // What the company changes, whether it adds something or takes it away.
                var (byFriend, byFoe) = (friend.Except(alone).Union(alone.Except(friend)).ToArray(), foe.Except(alone).Union(alone.Except(foe)).ToArray());
                // Found in both, it asks for somebody near and not for the team. What a friend
                // alone changes is well only if its name speaks of friends, and what a foe alone
                // changes only if it doesn't.
                problems.AddRange(byFriend.Intersect(byFoe).Select(what => ($"A friend beside him is as good a reason as a foe: {what}", told)));
                problems.AddRange(byFriend.Except(byFoe).Where(what => !IsForFriends(what))
                    .Select(what => ($"Only a friend beside him changes this, and no foe: {what}. If that is meant, its name says so with a word of {nameof(forFriends)}", told)));
                problems.AddRange(byFoe.Except(byFriend).Where(IsForFriends).Select(what => ($"Only a foe beside him changes this, and its name speaks of friends: {what}", told)));
                // Against the same company in full health, so what is left comes from the wound
                // alone. If it comes from a friend and a foe alike, the team isn't asked.
                problems.AddRange(Both("a friend, nearly dead", true, isHurt: true).Except(friend).Intersect(Both("a foe, nearly dead", false, isHurt: true).Except(foe))
                    .Select(what => ($"A friend who is nearly dead is as good a reason as a foe who is: {what}", told)));

                // Asks the same of both teams and tells where they differ. The answer of team A is
                // enough for the caller, as any difference has been told already.
                HashSet<string> Both(string company, bool? isFriend, bool isHurt = false, bool areHidden = false)
                {
                    var (a, b) = (Look(GameVars.GameTeam.TeamA), Look(GameVars.GameTeam.TeamB));
                    problems.AddRange(a.Except(b).Select(what => ($"Only bots of team A do: {what}", $"{told}, {company}")));
                    problems.AddRange(b.Except(a).Select(what => ($"Only bots of team B do: {what}", $"{told}, {company}")));
                    return a;

                    // Sets up one side and notes what is decided with the others alive. Then the
                    // same company is tried as players and as dead, and compared, before the next
                    // call of Part clears it away.
                    HashSet<string> Look(GameVars.GameTeam team)
                    {
                        Part();
                        // The arena is turned about its middle for team B: (-58, 0, 10) becomes
                        // (58, 0, -10).
                        var side = team == GameVars.GameTeam.TeamA ? 1 : -1;
                        me = GameVars.heroesList.Find(hero => hero.gameTeam == team)!;
                        me.dead = false;
                        me.meshTransform.Jump(side * place);
                        // With null nobody comes. For friends he is in this list himself, but only
                        // the last one is taken then, and that is another.
                        var others = GameVars.heroesList.FindAll(hero => isFriend is not null && hero.gameTeam == team == isFriend);
                        if (!areHidden)
                            others = [.. others.TakeLast(1)]; // what needs many foes has to be tried with many
                        // Hidden while they are still dead, so that he can't see them for a moment
                        // when they rise.
                        var veils = areHidden ? others.ConvertAll(other => other.Owed.Hide()) : [];
                        foreach (var other in others)
                        {
                            (other.dead, other.health) = (false, (isHurt ? 0.1f : 1) * other.maxHealth);
                            other.meshTransform.Jump(side * (place - new Vector3(2.5f, 0, 0)));
                        }
                        // Time to notice the company. His own health is set only after it, so that
                        // a well can't mend it.
                        World.Run(0.5);
                        me.health = health * me.maxHealth;
                        // The lanes turn with the arena: what is the top lane for team A is the
                        // bottom one for team B.
                        HashSet<string> decided = [.. Decisions(side > 0 ? Lane.Top : Lane.Bot)];
                        // Untried gets these as well, so a condition that no row changes may still
                        // be tried here.
                        held.Add(decided);
                        if (isFriend is false)
                        {
                            // Only isBot changes, so both answers have to be the same. The veils
                            // are given back just after it, as the dead below aren't meant to be
                            // hidden.
                            others.ForEach(other => other.isBot = false);
                            var player = Decisions(side > 0 ? Lane.Top : Lane.Bot).ToHashSet();
                            others.ForEach(other => other.isBot = true);
                            veils.ForEach(veil => veil.Return());
                            problems.AddRange(player.Except(decided).Concat(decided.Except(player))
                                .Select(what => ($"A foe who is a player is treated otherwise than one who is a bot: {what}. What is done for players asks for their team, too", $"{told}, {company}")));
                        }
                        if (isFriend is not null)
                        {
                            others.ForEach(other => (other.dead, other.health) = (true, 0));
                            others.ForEach(me.Vkf.OtherHeroExit); // as when somebody falls
                            // They lie where they fell, and in the second answer at home. If that
                            // makes a difference, a dead one is counted.
                            HashSet<string> near = [.. Decisions(side > 0 ? Lane.Top : Lane.Bot)];
                            others.ForEach(other => other.meshTransform.Jump(other.spawnPosition));
                            problems.AddRange(Changed(near, [.. Decisions(side > 0 ? Lane.Top : Lane.Bot)]).Select(what => (MindsDead(what), told)));
                        }
                        // The answer from when they lived; the later ones serve only the
                        // comparisons above.
                        return decided;
                    }
                }
            }
        foreach (var team in (GameVars.GameTeam[])[GameVars.GameTeam.TeamA, GameVars.GameTeam.TeamB])
            foreach (var (moment, place, happens, holds, fails) in Moments(team))
            {
                // Sends the heroes home and heals them, but leaves towers, wells and flags as the
                // last moment had them. So the order in Moments counts.
                Part();
                (me, foe) = (GameVars.heroesList.Find(hero => hero.gameTeam == team)!, GameVars.heroesList.Find(hero => hero.gameTeam != team)!);
                me.dead = foe.dead = false;
                me.meshTransform.Jump(place);
                World.Run(0.5);
                // The same context is used for the whole moment: what happens is written into it,
                // and the conditions are read from it.
                var context = ContextOf(me, team == GameVars.GameTeam.TeamA ? Lane.Top : Lane.Bot);
                // He could have picked one up in the run, and that would close the ways to
                // power-ups.
                me.weapons[ObjectActor.PowerUpSlot] = null;
                // No run follows, so what the moment has set is just what he is asked about. One
                // that needs time runs the World itself.
                happens(context);
                // The health that the moment has left him, kept for the swings below, which try
                // others as well.
                var ownShare = me.health / me.maxHealth;
                var machine = StateMachineUtil.Create(me.heroType, context)!;
                HashSet<string> open = [.. Enumerable.Range(0, 5).SelectMany(_ => Ways(machine, onlyOpen: true))]; // some aren't asked at each thought
                held.Add(open);
                // Only what has to hold counts as having its own moment, and not what mustn't
                // hold.
                named.UnionWith(holds.Split(' '));
                problems.AddRange(holds.Split(' ', StringSplitOptions.RemoveEmptyEntries).Except(open).Select(what => ($"{what} doesn't hold, though {moment}", $"{team}")));
                problems.AddRange(fails.Split(' ', StringSplitOptions.RemoveEmptyEntries).Intersect(open).Select(what => ($"{what} holds, though {moment}", $"{team}")));
                // The foe, and the last one of his own side. Each is made dead, put in several
                // places, and compared with how it is when he lies at home.
                foreach (var fallen in (HeroInfo[])[foe, GameVars.heroesList.FindLast(hero => hero.gameTeam == team)!])
                {
                    var (there, wasDead) = (fallen.meshTransform.Position, fallen.dead);
                    fallen.dead = true;
                    var away = Open(fallen.spawnPosition);
                    // Where he was, and two steps from the bot on each of the four sides, since a
                    // condition may look in one direction only.
                    foreach (var near in (Vector3[])[there, .. sides.Select(one => me.meshTransform.Position + one)])
                        problems.AddRange(Changed(away, Open(near)).Select(what => (MindsDead(what), $"{team}, {moment}")));
                    // The comparisons below need them where the moment had put them, and as alive
                    // as they were.
                    fallen.meshTransform.Jump(there);
                    fallen.dead = wasDead;

                    HashSet<string> Open(Vector3 at)
                    {
                        fallen.meshTransform.Jump(at);
                        return [.. Enumerable.Range(0, 5).SelectMany(_ => Ways(machine, onlyOpen: true))];
                    }
                }
                var friend = GameVars.heroesList.FindLast(hero => hero.gameTeam == team)!;
                if (!friend.dead && Vector3.Distance(friend.meshTransform.Position, me.meshTransform.Position) < 5)
                {
                    var (own, spot, hurt) = (me.health, friend.meshTransform.Position, friend.health / friend.maxHealth);
                    var (foeSpot, foeHurt) = (foe.meshTransform.Position, foe.health / foe.maxHealth);
                    // For the friend's sake is what goes when he goes home. If it comes back for a
                    // foe on the same spot, just as hurt, the team hasn't been asked.
                    var forFriend = With(friend, spot, hurt).Except(With(friend, friend.spawnPosition, hurt));
                    problems.AddRange(forFriend.Intersect(With(foe, spot, hurt)).Select(what => ($"{what} holds for the sake of a friend, and as well for that of a foe in his place: does it ask for the team?", $"{team}, {moment}")));
                    With(friend, spot, hurt);
                    With(foe, foeSpot, foeHurt);

                    HashSet<string> With(HeroInfo hero, Vector3 at, float health)
                    {
                        hero.meshTransform.Jump(at);
                        // Time to notice who has come or gone. His health and that of the other
                        // one are set again after it.
                        World.Run(0.1);
                        (me.health, hero.health) = (own, health * hero.maxHealth);
                        return [.. Enumerable.Range(0, 5).SelectMany(_ => Ways(StateMachineUtil.Create(me.heroType, context)!, onlyOpen: true))];
                    }
                }
                // The foe comes close on each side, first as a bot and then as a player; nothing
                // else changes between the two answers.
                foreach (var at in sides.Select(one => me.meshTransform.Position + one))
                {
                    var there = foe.meshTransform.Position;
                    foe.meshTransform.Jump(at);
                    HashSet<string> bot = [.. Enumerable.Range(0, 5).SelectMany(_ => Ways(machine, onlyOpen: true))];
                    foe.isBot = false;
                    HashSet<string> player = [.. Enumerable.Range(0, 5).SelectMany(_ => Ways(machine, onlyOpen: true))];
                    foe.isBot = true;
                    foe.meshTransform.Jump(there);
                    problems.AddRange(Changed(bot, player).Select(what => ($"A foe who is a player is treated otherwise than one who is a bot: {what}. What is done for players asks for their team, too", $"{team}, {moment}")));
                }
                // For team A only, as the comparisons above have already held one team against the
                // other. His own share comes first, then the five others.
                foreach (var share in team == GameVars.GameTeam.TeamA ? shares.Prepend(ownShare).Distinct() : [])
                {
                    me.health = share * me.maxHealth;
                    LookForSwings($"{moment}, and he has {100 * share:0} % of his health", context);
                    var carried = me.weapons[ObjectActor.PowerUpSlot];
                    // The same with full hands, since he has no use for another power-up then and
                    // other ways open. The first type that is a real one does for all.
                    me.powerupReceived(Enum.GetValues<PowerupBox.PowerupType>().First(type => type is not (PowerupBox.PowerupType.none or PowerupBox.PowerupType.COUNT)));
                    LookForSwings($"{moment}, he carries a power-up and has {100 * share:0} % of his health", context);
                    me.weapons[ObjectActor.PowerUpSlot] = carried;
                }
                // Some moments claim a flag or a power-up place. The next one would else find them
                // taken.
                context.FreeFlag();
                context.FreePowerupPlace();
                me.hangGlider?.Object.IsActive = false;
            }
        // One line for each fault, with the first place and the number of the rest: seven finds
        // give one place "and 6 times more".
        return problems.GroupBy(problem => problem.What, problem => problem.Where)
            .Select(one => $"{one.Key} ({one.First()}{(one.Count() > 1 ? $", and {one.Count() - 1} times more" : "")})");
    }

    /// <summary>What no place brings by itself: where he stands, what happens, and which conditions hold then and which don't. Whether he can decide there is tried with the health that it leaves him, and with others.</summary>
    IEnumerable<(string What, Vector3 Place, Action<StateMachineContext> Happens, string Holds, string Fails)> Moments(GameVars.GameTeam team)
    {
        // Turns the places for team B. The moments are one story: the flag is opened, claimed,
        // raised and locked, and the tower is hurt, then attacked, then fallen. One that is put
        // between others has to leave these as the next one needs them.
        var side = team == GameVars.GameTeam.TeamA ? 1 : -1;
        var (home, flag, tower) = (new Vector3(-55, 0, -55) * side, ArenaMap.GetFlag(team)!, Tower(team == GameVars.GameTeam.TeamA ? GameVars.GameTeam.TeamB : GameVars.GameTeam.TeamA));
        // The well nearest to a point on his own side, so both teams get the one that answers to
        // the other's.
        var well = ArenaMap.GetFountains().MinBy(well => Vector3.Distance(well.Transform.Position, new Vector3(-22, 0, 22) * side))!;
        // Looked up before any moment happens, so it has to lie there already when the list is
        // made.
        var box = ArenaMap.GetPowerups(GameVars.GameTeam.undefined).OfType<PowerUpsRespown>().Where(place => place.Current != null)
            .MinBy(place => Vector3.Distance(place.Transform.Position, home))!.Transform.Position;
        return
        [
            ("he flies", home, _ => me.hangGlider!.Object.IsActive = true, "UnderGlider", "OnStopGlide"),
            ("he has landed", home, _ => { }, "OnStopGlide PlantUsed", "UnderGlider CanUsePlant"),
            ("he is hurt, and his well dry", well.Transform.Position, context =>
                (me.health, well.currentEnergy, context.HealthFountain) = (0.4f * me.maxHealth, 0, well), "HealthFull", ""),
            ("he is hurt, and his well full", well.Transform.Position, context =>
                (me.health, well.currentEnergy, context.HealthFountain) = (0.4f * me.maxHealth, well.maxEnergyForHealing, well), "", "HealthFull FountainExhaustedWhileTryingToWalk"),
            ("he is struck in his well", well.Transform.Position, context =>
            {
                foe.meshTransform.Jump(well.Transform.Position + new Vector3(1, 0, 0));
                // The foe has to be noticed before he strikes; his targets are set after the run,
                // so that it can't change them.
                World.Run(0.5);
                foe.AttackTarget2 = me.meshTransform;
                foe.attackTarget = me;
                context.HealthFountain = well;
            }, "HeroUnderAttackWhileHealing", ""),
            ("a foe is in the well that he goes to", home, context =>
            {
                foe.meshTransform.Jump(well.Transform.Position);
                World.Run(0.5);
                // No target is set here: the foe only stands in the well, and he is still far from
                // it. So the well counts as lost to him, but he isn't struck.
                context.HealthFountain = well;
            }, "FountainExhaustedWhileTryingToWalk", "HeroUnderAttackWhileHealing"),
            ("a flag is free", flag.Transform.Position, _ => flag.UnlockFlagByNPC(), "HasFlagToRaise", ""),
            ("he raises a flag", home, context => context.OccupyFlag(), "", "HasRaisedFlag HasFlagToRaise"),
            ("he has raised a flag", home, context =>
            {
                // The claim comes first and the flag changes after it, as what is asked is whether
                // the flag that he meant is now his.
                context.OccupyFlag();
                flag.setFlagState(Flag.TypeOfAction.conquested, team, team, Flag.LockState.Unlocked, false, 0, isNews: false);
            }, "HasRaisedFlag", "HasFlagToRaise"),
            ("he is hurt and has gold for a plant", home, _ =>
            {
                // The flag is still open from the moment before. Locked, it can't stand in the way
                // of the plant.
                flag.LockFlagByNPC();
                me.health = 0.4f * me.maxHealth;
                me._shop!.pot.SetCoinsInPot(1000);
                me._shop.items.Add(new(ItemGenerator.Id(PlantFactory.PlantType.Heal), 30, 1));
            }, "CanUsePlant", ""),
            ("he carries a plant", home, _ => me.plantActivator.AddPlantToActivator(Prefabs.Instance!.Plants["Heal"]), "", "PlantUsed"),
            ("a power-up lies near him", box + new Vector3(4, 0, 0), _ => { }, "HasPowerupToPickup", ""),
            ("he goes for a power-up", box + new Vector3(4, 0, 0), context => context.OccupyPowerupPlace(), "", "HasPickedPowerup HasPowerupToPickup"),
            ("the nearest power-up lies behind a tower", tower.Transform.Position - new Vector3(5, 0, 5) * side, _ => { }, "", "HasPowerupToPickup"),
            ("a tower of the next lane is about to fall", home, _ => tower.health = 0.05f * tower.maxHealth, "SafeToLeaveLaneAndPush", "FinishedPushingLane CanPushTowerWithAllies"),
            ("with friends before that tower", home, context =>
            {
                (context.TargetBuildingForPush, context.CurrentLane) = (tower, Lane.Mid);
                // They are put straight into what he has around him and stay where they are. He is
                // among them himself, being of that team.
                me.ActorsAround.AddRange(GameVars.heroesList.FindAll(hero => hero.gameTeam == team));
            }, "CanPushTowerWithAllies", "SafeToLeaveLaneAndPush FinishedPushingLane"),
            ("that tower has fallen", home, context =>
            {
                (context.TargetBuildingForPush, context.CurrentLane) = (tower, Lane.Mid);
                // It stays fallen for whatever comes after, until somebody raises it.
                tower.dead = true;
            }, "FinishedPushingLane", "SafeToLeaveLaneAndPush"),
        ];
    }

    static readonly Vector3[] sides = [new(2, 0, 0), new(-2, 0, 0), new(0, 0, 2), new(0, 0, -2)];
    static string MindsDead(string what) => $"A hero who lies dead near him changes this: {what}. It lacks the question whether he is dead";
    /// <summary>
    /// What is in one of the two and not in both: of {a, b} and {b, c} that is a and c.
    /// </summary>
    static IEnumerable<string> Changed(HashSet<string> one, HashSet<string> other) => one.Except(other).Concat(other.Except(one));

    /// <summary>Nobody near anybody.</summary>
    static void Part()
    {
        // All are dead and in full health afterwards, so a caller raises those whom he needs. The
        // butchers go home and the rest to a far corner, another one for each team.
        foreach (var hero in GameVars.heroesList)
        {
            (hero.dead, hero.health) = (true, hero.maxHealth);
            hero.meshTransform.Jump(hero.heroType == GameVars.TypeOfHero.butcher ? hero.spawnPosition : new Vector3(-80, 0, 80) * (hero.gameTeam == GameVars.GameTeam.TeamA ? 1 : -1));
        }
    }

    /// <summary>The conditions that hold now, what he would do with each ability and power-up, and which plant he would buy.</summary>
    IEnumerable<string> Decisions(Lane lane)
    {
        // The same chance for each call, so that two answers differ only by the situation. As this
        // runs step by step, a caller has to read it to the end: only then are shop and slot as
        // they should be.
        Chance.Seed(1);
        // What he carries would change the conditions. It isn't given back, so the slot is empty
        // afterwards.
        me.weapons[ObjectActor.PowerUpSlot] = null;
        var context = ContextOf(me, lane);
        foreach (var way in Ways(StateMachineUtil.Create(me.heroType, context)!, onlyOpen: true))
            yield return way;
        // He tries the abilities of all heroes, each kind of attack once, though he is only one of
        // them. So the rules of the others are seen in the same situations.
        foreach (var attack in GameVars.AllHeroes.Select(hero => StateMachineUtil.AttackOf(hero, context)).DistinctBy(attack => attack.GetType()))
            foreach (var type in (WeaponType[])[WeaponType.Superattack1, WeaponType.Superattack2, WeaponType.Lobbypower])
                if (attack.TargetFor(type, context.MapTargets()) is { } goal)
                    yield return $"{attack.GetType().Name}: {type} on {On(goal)}";
        foreach (var type in Enum.GetValues<PowerupBox.PowerupType>().Where(type => type is not (PowerupBox.PowerupType.none or PowerupBox.PowerupType.COUNT)))
        {
            // Each takes the place of the one before in the slot, and is tried in a fight and on
            // the way.
            me.powerupReceived(type);
            if (PowerupUse.InFight(context, context.MapTargets()) is { } target)
                yield return $"{type} in a fight on {On(target)}";
            if (PowerupUse.OnTheWay(context) is { } aim)
                yield return $"{type} on the way on {On(aim)}";
        }
        me.weapons[ObjectActor.PowerUpSlot] = null;
        var shop = me._shop!;
        // The goods and the gold are his own and the situation's, so they are kept and put back in
        // the end.
        var (had, coins) = (shop.items.ToArray(), shop.goldInPot);
        shop.pot.SetCoinsInPot(1000);
        foreach (var plant in Enum.GetValues<PlantFactory.PlantType>())
        {
            // One plant at a time, with gold enough: so each is asked for itself, and a better one
            // can't hide it.
            shop.items.Clear();
            shop.items.Add(new(ItemGenerator.Id(plant), 30, 1));
            if (new PlantTypeFactoryBots(context).GeneratePlant() is { } chosen)
                yield return $"plants {chosen}";
        }
        shop.items.Clear();
        shop.items.AddRange(had);
        shop.pot.SetCoinsInPot(coins);

        // Says in words what is aimed at, without names or numbers. Only so can the answers of
        // both teams, and of different places, be compared as texts. Within 1 step counts as his
        // own place.
        string On(BotTarget target) => target.TargetActor is { } actor ? actor == me ? "himself" : actor.gameTeam == me.gameTeam ? "a friend" : "a foe"
            : Vector3.Distance(target.TargetPosition, me.meshTransform.Position) < 1 ? "his own place" : "another place";
    }

    /// <summary>The conditions of all ways, by their names.</summary>
    static IEnumerable<string> Ways(HSM_HierarchicalStateMachine machine, bool onlyOpen = false) => machine.States.SelectMany(state =>
        state.GetTransitions().Where(way => !onlyOpen || way.IsTriggered()).Select(Name)
            .Concat(state is HSM_SubMachineState inner ? Ways(inner.Machine, onlyOpen) : []));

    /// <summary>
    /// Takes the longest piece between the angle brackets and drops the word Transition: a text
    /// such as "X&lt;FoundNPCTransition&gt;" gives FoundNPC. All lists of conditions here are
    /// compared with these names.
    /// </summary>
    static string Name(HSM_Transition way) => $"{way}".Split('<', '>').MaxBy(part => part.Length)!.Replace("Transition", "");

    /// <summary>
    /// A new one for each call, so claims and plans of earlier thoughts aren't in it. Input, Output
    /// and Data are those of the bot himself, and shared between all contexts of his.
    /// </summary>
    static StateMachineContext ContextOf(HeroInfo hero, Lane lane)
    {
        var bot = BotOf(hero);
        return new(bot.Input, bot.Output, lane, bot.Data, bot.DifficultyData);
    }

    static BasicHeroBot BotOf(HeroInfo hero) => hero.Object.GetInChildren<BasicHeroBot>(alsoInactive: true)!;
    /// <summary>
    /// The name gets 18 letters and each cell 13, of which 12 are text. Match cuts the name off
    /// again at 18, so the two numbers belong together. Spaces at the end go, as the table has
    /// none.
    /// </summary>
    static string Row(string name, IEnumerable<string> cells) => $"{name,-18}{string.Concat(cells.Select(cell => $"{cell[..Math.Min(12, cell.Length)],-13}"))}".TrimEnd();
}
