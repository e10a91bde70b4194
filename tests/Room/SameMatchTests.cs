/*
 * Runs a room, two players who joined it and a lone player as four peers on one simulated wire,
 * and compares what they perceive. The constructor starts them and lets the wire run until the
 * heroes are there. The tests then act inside a peer with Do, let time pass with wire.Run and read
 * results with Ask. The static helpers read the game's static state, so they have to be called
 * within a peer's Do or Ask to tell of that peer.
 */
using System.Numerics;
using System.Reflection;
using System.Text.RegularExpressions;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>The same things happen in a room with two players and to somebody who plays alone: all three must see and hear the same.</summary>
public class SameMatchTests : InWorld
{
    /// <summary>
    /// HeroOf finds the yard's dummy by this playerID, in the room as well as in Zoe's match.
    /// </summary>
    const int port = 7302, dummy = -2;

    /// <summary>
    /// Equal bounds make the delay constant, so messages don't vary in how long they take.
    /// </summary>
    readonly Wire wire = new() { MinLatency = 30, MaxLatency = 30 };
    readonly Peer room, ann, bob, zoe;

    public SameMatchTests()
    {
        room = wire.Add("room", () => Prepare(withInterface: false, () => Rooms.Host(Practice.Name, port)));
        ann = wire.Add("ann", () => Prepare(withInterface: true, () => Rooms.Join("localhost", port, GameVars.TypeOfHero.butcher, "Ann")));
        // Ann must have her hero before Bob joins, because the tests take HeroOf(1) for hers and
        // HeroOf(2) for his.
        wire.RunUntil(() => ann.Ask(() => GameManager.Instance?.playerHeroInfo != null), within: 5);
        bob = wire.Add("bob", () => Prepare(withInterface: true, () => Rooms.Join("localhost", port, GameVars.TypeOfHero.cop, "Bob")));
        zoe = wire.Add("zoe", () => Prepare(withInterface: true, () =>
        {
            // Zoe's match mirrors the room: the same hero as Ann's, and a bot with Bob's type of
            // hero on the other team.
            LocalMatch.Begin(GameVars.TypeOfHero.butcher);
            LocalMatch.AddBot(GameVars.TypeOfHero.cop, GameVars.GameTeam.TeamB);
            Scenes.Load(Practice.Name);
        }));
        wire.RunUntil(() => bob.Ask(() => GameManager.Instance?.playerHeroInfo != null), within: 5);
        wire.Run(12); // until everybody has greeted
    }

    /// <summary>
    /// Runs inside the new peer. The settings come before start, so that the match already begins
    /// with them. The room gets neither interface nor sounds, which is why Noticed and Screen are
    /// asked of players only.
    /// </summary>
    static void Prepare(bool withInterface, Action start)
    {
        TestMatch.Prepare();
        GameVars.wUI = withInterface;
        AccountUserLoginData.Instance.arenaGames = 100; // a newcomer is told more
        // Every clip name of the soundbook gets one silent clip of the same name, so a voice can
        // be recognised by its name without any audio.
        if (withInterface)
            SoundManager.Open(Soundbook.Clips.Keys.ToDictionary(name => name, name => (SoundClip[])[new(name, 0.2f, () => [])]));
        start();
    }

    static HeroInfo HeroOf(int player) => GameVars.heroesList.Find(hero => hero.playerID == player)!;

    /// <summary>Bob, and the bot that stands for him where there is no room.</summary>
    static HeroInfo Foe() => GameVars.heroesList.Find(hero => hero.heroType == GameVars.TypeOfHero.cop)!;

    /// <summary>The numbers above units, the notices, what is said about the match, and what the picture does.</summary>
    static string Noticed()
    {
        // Both must exist, so this works only in a peer with an interface.
        var (gui, camera) = (InGameUtils.GetInGameGUI()!, Camera.Main!);
        // Kill lines, red edges and a shaken view become fixed words, so that only their presence
        // counts. The view is shaken if a point straight ahead of the camera lies more than 0.01
        // from the middle of the picture, (0.5, 0.5).
        IEnumerable<string> all =
        [
            .. gui.Below<HUDText>().Where(text => !text.IsIdle).Select(text => text.Text),
            .. gui.MySideNotifs.Below<Row>().Select(_ => "kill line"),
            .. gui.MyTopNotifs.Below<Label>().Where(label => label.IsActiveInScene).Select(label => label.Text),
            .. Sound.Voices.Select(voice => voice.Clip.Name),
            .. gui.Below<HitEdge>().Where(edge => edge.Alpha > 0).Select(_ => "red edges"),
            .. Vector2.Distance(camera.ToShare(camera.Transform.Position + camera.Transform.Forward), new(0.5f)) > 0.01f ? ["shaken view"] : Array.Empty<string>(),
        ];
        // After splits this at the line breaks again, so a label of two lines counts as two
        // notices.
        return string.Join('\n', all);
    }

    /// <summary>What somebody reads of himself by his name.</summary>
    static string[] OfHimself() => [.. from label in InGameUtils.GetInGameGUI()!.Below<Label>()
                                       let name = GameManager.Instance!.playerHeroInfo!.objectName
                                       where label.IsActiveInScene && label.Text.Contains(name) && label.Text != name
                                       select label.Text.Replace(name, "...")];

    /// <summary>Lets it happen in the room and in the match of the one who plays alone, and collects what everybody notices.</summary>
    (string[] Ann, string[] Bob, string[] Zoe) After(Action decided, double seconds)
    {
        // Ann and Bob aren't given the action: what they notice of it has to reach them from the
        // room.
        room.Do(decided);
        zoe.Do(decided);
        // Sets, since the same notice is met again at several looks and shall count once.
        var noticed = new HashSet<string>[] { [], [], [] };
        // Looks after every 0.1 and adds up what was there, because numbers and sounds may be gone
        // by the end.
        for (var left = seconds; left > 0; left -= 0.1)
        {
            wire.Run(0.1);
            foreach (var (index, peer) in ((Peer[])[ann, bob, zoe]).Index())
                noticed[index].UnionWith(peer.Ask(() => Noticed()).Split('\n', StringSplitOptions.RemoveEmptyEntries));
            // OfHimself puts "..." for the reader's own name. If Ann read "Ann has won" and Bob
            // "Bob has won", both would give "... has won", and the line is reported.
            Found.Nothing(ann.Ask(OfHimself).Intersect(bob.Ask(OfHimself)).Select(line => $"Each player reads \"{line}\" with his own name: "
                + "InGameUtils.NameOf(hero) is that of the hero whom it is about, and GameManager.playerHeroInfo and GameVars.heroName are whoever sits there"));
        }
        return (Sorted(0), Sorted(1), Sorted(2));

        // A set has no order to rely on, and AllNotice compares Ann's and Zoe's arrays place by
        // place.
        string[] Sorted(int index) => [.. noticed[index].Order(StringComparer.Ordinal)];
    }

    /// <summary>
    /// The steps share one match, so their order counts: Bob's death has to be the first kill, and
    /// the figures at the end include what all steps did.
    /// </summary>
    [Fact]
    public void Two_in_a_room_notice_what_one_alone_would()
    {
        AllNotice(["+ 60", "heal"], 2, () =>
        {
            HeroOf(dummy).health = 500;
            HeroOf(dummy).addHealth(60);
            HeroOf(dummy).TellHeal(60, all: true);
        });
        // With an empty list, what remains to be checked is that Ann and Zoe notice the same.
        AllNotice([], 2, () => HeroOf(dummy).TellHeal(70)); // his own affair
        AllNotice(["FIRST BLOOD", "kill line", "narrator_FIRSTBLOOD"], 6, () =>
        {
            // Foe finds the hero by type, which fits Bob in the room and the bot in Zoe's match.
            // The damage of 1e6 is what Ann reads as "- 1000000".
            Foe().hit(1e6f, HeroOf(1), EffectTypes.Type.shotStrike, 0, DamageType.True);
            HeroOf(1).InvokeShakeCamera();
        }, ann: ["- 1000000", " XP", "shaken view", "hit_cloth", "death_foe"], bob: ["red edges", "hit", "death_friend"]);
        foreach (var (slot, sound) in ((int, string)[])[(1, "ability_butcher_1"), (3, "shield")])
        {
            // Here the players act themselves, so Ann's order takes the way from her own program
            // to the room. The empty action below only lets time pass and collects.
            foreach (var peer in (Peer[])[ann, zoe])
                peer.Do(() => GameManager.Instance!.weaponActivate(slot));
            AllNotice([sound], 3, () => { });
        }
        AllNotice(["building_falls", "kill line"], 4, () =>
        {
            var tower = ArenaMap.GetTowers()[0];
            tower.invulnerable = false;
            tower.hit(1e6f, HeroOf(1), EffectTypes.Type.shotStrike, 0, DamageType.True);
        });

        // The wire stands still while the three are asked. The tolerance of 0.15 allows for the
        // delay: a clock of 29.9 against the room's 30 passes, 29.8 doesn't. For whole numbers
        // such as kills it means equality.
        var truth = Figures(room);
        Assert.All((Peer[])[ann, bob], peer => Assert.All(Figures(peer).Zip(truth), pair => Assert.Equal(pair.Second, pair.First, 0.15f)));
    }

    /// <summary>Orders that do something which foes shall see or hear as well.</summary>
    static readonly string[] forAll = [];

    /// <summary>Ann's program asks the room for whatever it may, and Bob is her foe.</summary>
    [Fact]
    public void What_a_player_only_says_is_for_his_own_side_and_what_his_hero_does_for_all()
    {
        var (problems, pose) = (new List<string>(), "");
        // Only names are carried out of Ann's program. The order itself is looked up anew inside
        // the peer that gives it, since it is bound to that peer's objects.
        foreach (var order in ann.Ask(() => Orders().Select(one => one.Name).Distinct().Except(forAll).ToArray()))
        {
            // Taken before the order, so that Except leaves only what is new since then.
            var (own, before) = (ann.Ask(Screen), bob.Ask(Screen));
            ann.Do(() => Orders().First(one => one.Name == order).Give());
            wire.Run(0.2);
            if (bob.Ask(Screen).Except(before).ToArray() is { Length: > 0 } noticed)
                problems.Add($"When a player calls {order}, his foes notice it: one {string.Join(", ", noticed.Take(5))}. What he only says is for his own side: a room tells MatchRoom.PlayersOf(hero.gameTeam), "
                    + "and over a hero's head ObjectActor.setMessageHud4MyTeam shows it. If everybody shall see and hear it, it stands in SameMatchTests.forAll");
            // If Ann read something new, Bob gives the same order right after her and has to read
            // something new too. A pause kept for all players together would swallow his.
            if (ann.Ask(Screen).Except(own).FirstOrDefault(one => one.StartsWith("reads")) is { } read)
            {
                bob.Do(() => Orders().First(one => one.Name == order).Give());
                wire.Run(0.2);
                if (!bob.Ask(Screen).Except(before).Any(one => one.StartsWith("reads")))
                    problems.Add($"Who calls {order} {read}, and who calls it right after him, from the other side, reads nothing: does the room remember one moment for all?");
            }
            // A difference is reported only if the room's pose has also changed since the last
            // order. One that lasts over several orders is thus blamed on the first alone.
            if ((room.Ask(Pose), bob.Ask(Pose)) is var (there, here) && there != here && there != pose)
                problems.Add($"When a player calls {order}, the room has his hero in {there}, and others see {here}: the room tells them by TellOthers what to play");
            pose = there;
        }
        Found.Nothing(problems);
    }

    static string Pose() => HeroOf(1).Vkf.Animator!.State;

    /// <summary>What may be called in the room, by its own hero or for everybody.</summary>
    static IEnumerable<(string Name, Action Give)> Orders() =>
        from thing in World.FindAll<NetworkBehaviour>()
        where thing.Get<NetworkView>() is { Id: > 0 } && (thing is not ObjectActor || thing == GameManager.Instance!.playerHeroInfo)
        from order in thing.GetType().GetMethods()
        where order.GetCustomAttribute<RemoteAttribute>() is { From: not From.Server }
        /// <summary>
        /// Makes up the arguments by type: an int becomes the view id of hero 2, other value types
        /// their default, other references null. Caller is left out, so (int, bool, Caller) is
        /// called with [id, true].
        /// </summary>
        select ($"{thing.GetType().Name}.{order.Name}", (Action)(() => thing.View.Call(order.Name, To.Server, [.. from value in order.GetParameters()
            let type = value.ParameterType
            where type != typeof(Caller)
            select type == typeof(int) ? HeroOf(2).View.Id : type == typeof(bool) ? true : type == typeof(string) ? "word" : type.IsValueType ? Activator.CreateInstance(type) : null])));

    /// <summary>
    /// Digits and their punctuation become "#", or a running clock would be news at each look:
    /// "1:05" and "1:06" both give "#". The test looks for the prefix "reads".
    /// </summary>
    static string[] Screen() =>
    [
        .. from part in World.Roots.OfType<Canvas>().SelectMany(canvas => canvas.Below<Element>())
           where part.IsActiveInScene && part is not HUDText { IsIdle: true }
           select part is Label label ? $"reads {Regex.Replace(label.Text, "[0-9,:.]+", "#")}" : $"sees {part.GetType().Name} {part.Name}",
        .. Sound.Voices.Select(voice => $"hears {voice.Clip.Name}"),
    ];

    /// <summary>Ann's match is Zoe's to the last sound. Bob stands on the other side, but what concerns everybody reaches him as well.</summary>
    /// <param name="ann">What is for her alone.</param>
    void AllNotice(string[] all, double seconds, Action decided, string[]? ann = null, string[]? bob = null)
    {
        var noticed = After(decided, seconds);
        // Ann's notices must equal Zoe's exactly, so an extra one fails as well. Bob's are only
        // searched for what is wanted.
        Assert.Equal(noticed.Zoe, noticed.Ann);
        Found.Nothing(Missing("strikes", [.. all, .. ann ?? []], noticed.Ann).Concat(Missing("is struck", [.. all, .. bob ?? []], noticed.Bob)));

        // Wanted texts are compared with the end of a notice, so " XP" is met by "+ 50 XP"
        // whatever the amount.
        static IEnumerable<string> Missing(string who, string[] wanted, string[] noticed) => wanted.Where(one => !noticed.Any(text => text.EndsWith(one)))
            .Select(one => $"Who {who} doesn't notice \"{one.Trim()}\" any more, and has never touched his settings. Is it off until somebody switches it on?");
    }

    /// <summary>The clock, how long ago the ability was used, the score, kills and deaths.</summary>
    static float[] Figures(Peer peer) => peer.Ask(() =>
    {
        // Times since use are compared rather than moments, and an ability that is ready counts as
        // 0, whenever it was last used.
        var match = GameStateController.Instance!;
        var ability = HeroOf(1).weapons[3]!;
        return (float[])[match.GetTime(), ability.CanActivate() ? 0 : Clock.Time - ability.activationTime,
            match.Score.A, HeroOf(1).statsData.Kills, HeroOf(2).statsData.Deaths];
    });
}
