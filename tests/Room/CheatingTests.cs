using System.Numerics;
using System.Reflection;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>Ann's program has been changed and asks the room for what isn't hers.</summary>
public class CheatingTests() : InYardRoom(latency: 30)
{
    const int friend = 5;

    [Fact]
    public void Ten_calls_in_one_step_give_one_shield()
    {
        ann.Do(() =>
        {
            for (var call = 0; call < 10; call++)
                Mine.View.Call("weaponActivateWSmartcast", To.Server, 3, false, Network.Me, Vector3.Zero, Quaternion.Identity);
        });
        wire.Run(0.5);
        Assert.Equal(300, room.Ask(() => HeroOf(1).GetCurrentShieldValue()));
    }

    void AddFriend()
    {
        room.Do(() =>
        {
            Network.Create("cop_skin_0", HeroOf(1).meshTransform.Position + new Vector3(1, 0, 0), Quaternion.Identity, Player.Server,
                "friend", HeroOf(1).gameTeam, friend, 0f, 0f, true, friend, GameVars.LobbyAbility.shield);
            HeroOf(friend).Vkf.Agent!.Warp(HeroOf(1).meshTransform.Position + new Vector3(1, 0, 0));
        });
        wire.Run(1);
    }

    [Fact]
    public void Friends_cant_be_struck()
    {
        AddFriend();
        var before = room.Ask(() => HeroOf(friend).health);
        ann.Do(() =>
        {
            Mine.View.Call("AttackActorOnServer", To.Server, HeroOf(friend).View.Id, 0);
            Mine.View.Call("attackHitTarget", To.Server, HeroOf(friend).View.Id);
        });
        wire.Run(5);
        Assert.Equal(before, room.Ask(() => HeroOf(friend).health));
    }

    [Fact]
    public void Many_small_steps_make_no_leap()
    {
        var before = room.Ask(() => HeroOf(1).meshTransform.Position);
        ann.Do(() =>
        {
            for (var step = 1; step <= 20; step++)
                Mine.View.Call("ForceStop", To.Server, Mine.meshTransform.Position + new Vector3(0, 0, -1.2f * step), Quaternion.Identity);
        });
        wire.Run(0.2);
        Assert.InRange(Vector3.Distance(before, room.Ask(() => HeroOf(1).meshTransform.Position)), 0, 6);

        foreach (var isRoot in (bool[])[true, false])
        {
            room.Do(() => HeroOf(1).After(1.5f, (isRoot ? HeroOf(1).Owed.Root() : HeroOf(1).Owed.Stun()).Return));
            var held = room.Ask(() => HeroOf(1).meshTransform.Position);
            wire.Run(1);
            ann.Do(() => Mine.View.Call("ForceStop", To.Server, HeroOf(1).meshTransform.Position + new Vector3(0.5f, 0, 0), Quaternion.Identity));
            wire.Run(0.2);
            Assert.Equal(0, Vector3.Distance(held, room.Ask(() => HeroOf(1).meshTransform.Position)), 0.2f);
            wire.Run(1);
        }
    }

    /// <summary>Her program sends her on, and again and again tells the room that she has stopped further ahead.</summary>
    [Fact]
    public void Many_stops_make_no_runner()
    {
        var (way, last, speed) = (0f, room.Ask(() => HeroOf(1).meshTransform.Position), room.Ask(() => HeroOf(1).speed));
        for (var tenth = 0; tenth < 100; tenth++)
        {
            var ahead = new Vector3(0, 0, tenth % 32 < 16 ? -1 : 1);
            if (tenth % 8 == 0)
                ann.Do(() =>
                {
                    Mine.View.Call("ForceStop", To.Server, HeroOf(1).desiredPosition + ahead * 5, Quaternion.Identity);
                    Mine.View.Call("checkForTeleportCancel", To.Server); // as with each click
                    Mine.View.Call("moveToPosition", To.Server, HeroOf(1).desiredPosition + ahead * 15);
                });
            wire.Run(0.1);
            var now = room.Ask(() => HeroOf(1).meshTransform.Position);
            (way, last) = (way + Vector3.Distance(last, now), now);
        }
        Assert.InRange(way / speed, 8, 10 * 1.2 + 5 / speed);
    }

    [Fact]
    public void Nobody_reads_what_others_could_buy()
    {
        room.Do(() => HeroOf(2).ServerShop!.pot.SetCoinsInPot(70));
        ann.Do(() => World.Only<ClientRoomCommunicator>()!.View.Call(nameof(GameRoom.GetHeroState), To.Server, 2));
        wire.Run(0.5);
        Assert.Equal((70, 0), (room.Ask(() => HeroOf(2).ServerShop!.goldInPot), ann.Ask(() => HeroOf(2).memento!.gold)));
    }

    /// <summary>Whatever his player orders, he lies there until his time has come.</summary>
    [Fact]
    public void The_dead_obey_nobody()
    {
        AddFriend();
        List<string> problems = [];
        room.Do(() =>
        {
            var hero = HeroOf(1);
            hero.hit(1_000_000, null, EffectTypes.Type.shotStrike, 0, DamageType.True);
            var moments = typeof(HeroInfo).GetFields(BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public).Where(field => field.FieldType == typeof(double)).ToArray();
            foreach (var order in typeof(HeroInfo).GetMethods().Where(method => method.GetCustomAttribute<RemoteAttribute>() is { From: From.Owner }))
            {
                var (state, way, noted) = (hero.objectState, hero.Orders.Way, Array.ConvertAll(moments, field => field.GetValue(hero)));
                order.Invoke(hero, [.. order.GetParameters().Select(value => value.ParameterType == typeof(int) ? HeroOf(2).View.Id
                    : value.ParameterType.IsValueType ? Activator.CreateInstance(value.ParameterType) : null)]);
                if ((hero.objectState, hero.Orders.Way) != (state, way))
                    problems.Add($"HeroInfo.{order.Name}: a dead hero obeys. He is {state}, and becomes {hero.objectState}. Let it begin with if (dead) return");
                problems.AddRange(moments.Where((field, at) => !Equals(field.GetValue(hero), noted[at]))
                    .Select(field => $"HeroInfo.{order.Name}: a dead hero obeys, and notes in {field.Name} when it was. Let it begin with if (dead) return. If the dead may do it too, as with a word to the others, a RateLimit remembers when"));
                (hero.objectState, hero.Orders.Way) = (state, way);
            }
        });
        Found.Nothing(problems);
    }

    /// <summary>Whatever stands in the places of an order's numbers, it makes nobody rich, well or strong, and robs nobody.</summary>
    [Fact]
    public void No_number_in_an_order_brings_more()
    {
        AddFriend();
        HashSet<string> problems = [];
        room.Do(() =>
        {
            var (hero, others) = (HeroOf(1), new[] { HeroOf(friend), HeroOf(2) });
            HeroOf(2).isBot = true; // those of the own side may obey
            int[] odd = [-500, 0, 1, int.MaxValue, int.MinValue, .. GameVars.heroesList.SelectMany(one => (int[])[one.View.Id, one.playerID])];
            foreach (var ability in hero.weapons)
                while (ability is { IsUpgradeAvailable: true })
                    ability.incrementLevel(); // these are his own
            foreach (var order in typeof(HeroInfo).GetMethods().Where(method => method.GetCustomAttribute<RemoteAttribute>() is { From: From.Owner or From.OwnerOrServer }))
            {
                IEnumerable<object?[]> calls = [[]];
                foreach (var value in order.GetParameters())
                    calls = calls.SelectMany(_ => ValuesOf(value.ParameterType), (before, next) => (object?[])[.. before, next]);
                foreach (var (call, gold) in calls.SelectMany(_ => (int[])[300, 0], ValueTuple.Create).ToArray())
                {
                    foreach (var one in others.Append(hero))
                    {
                        one.health = one.maxHealth / 2;
                        one.ServerShop!.pot.SetCoinsInPot(gold);
                        one.elixirManager!.SetElixirAmmount(gold / 100);
                        one.powerupType = one == hero ? PowerupBox.PowerupType.speedIncrease : PowerupBox.PowerupType.none;
                    }
                    var (own, theirs, state, way) = (Has(hero), others.Select(Has).ToArray(), hero.objectState, hero.Orders.Way);
                    var goal = HeroOf(2).Orders.Way?.Where;
                    order.Invoke(hero, call);
                    var said = $"HeroInfo.{order.Name}({string.Join(", ", call)})";
                    if (HeroOf(2).Orders.Way?.Where != goal)
                        problems.Add($"{said} sends a foe somewhere, and only friends may obey: does it ask for their gameTeam?");
                    foreach (var (what, now) in Has(hero).Where(one => one.Value > own[one.Key]))
                        problems.Add($"{said} brings who orders it {what}: {own[what]} has become {now}");
                    foreach (var (what, now) in others.Zip(theirs).SelectMany(one => Has(one.First).Where(now => now.Value < one.Second[now.Key])))
                        problems.Add($"{said} takes {what} from somebody else: {now} is left");
                    foreach (var what in (string[])["gold", "elixir", "power-ups"])
                        if (others.Append(hero).Sum(one => Has(one)[what]) is var all && all > theirs.Append(own).Sum(had => had[what]))
                            problems.Add($"{said} makes {what} from nothing: {own[what]} was all that he had, and together they have {all} now. Ask in the room whether he has it, right before it is taken");
                    (hero.objectState, hero.Orders.Way) = (state, way);
                }
            }

            IEnumerable<object?> ValuesOf(Type type) => type == typeof(int) ? odd.Cast<object?>() : type == typeof(float) ? [-500f, 0f, 1e30f]
                : type == typeof(Vector3) ? [hero.meshTransform.Position] : type.IsEnum ? Enum.GetValues(type).Cast<object?>() : [type.IsValueType ? Activator.CreateInstance(type) : null];
        });
        Found.Nothing(problems.Select(problem => $"{problem}. A player's program may send any number: let the room refuse what no honest one would"));

        static Dictionary<string, float> Has(HeroInfo hero) => new()
        {
            ["gold"] = hero.ServerShop!.goldInPot, ["elixir"] = hero.elixirManager!.currentElixir, ["health"] = hero.health, ["level"] = hero.level, ["experience"] = hero.XP,
            ["shield"] = hero.GetCurrentShieldValue(), ["speed"] = hero.speed, ["armor"] = hero.armor, ["power-ups"] = hero.powerupType == PowerupBox.PowerupType.none ? 0 : 1, ["levels of abilities"] = hero.weapons.Sum(weapon => weapon?.weaponLevel ?? 0),
        };
    }

    /// <summary>Or he wouldn't know what he can buy.</summary>
    [Fact]
    public void Whose_order_costs_gold_sees_it_go()
    {
        AddFriend();
        List<string> costly = [];
        room.Do(() =>
        {
            var hero = HeroOf(1);
            hero.AddGold(300);
            foreach (var order in typeof(HeroInfo).GetMethods().Where(method => method.GetCustomAttribute<RemoteAttribute>() is { From: From.Owner }))
            {
                var gold = hero.ServerShop!.goldInPot;
                order.Invoke(hero, [.. order.GetParameters().Select(value => value.ParameterType == typeof(string) ? "" : value.ParameterType.IsValueType ? Activator.CreateInstance(value.ParameterType) : null)]);
                if (hero.ServerShop.goldInPot != gold)
                    costly.Add(order.Name);
            }
        });
        wire.Run(0.2);
        var (has, sees) = (room.Ask(() => HeroOf(1).ServerShop!.goldInPot), ann.Ask(() => Mine._shop!.goldInPot));
        Assert.True(has == sees, $"After {string.Join(", ", costly)} a player has {has} gold left and sees {sees}: SendUpdateGoldInfo tells him");
    }

    static int alarms;

    [Fact]
    public void Levels_strikes_and_alarms_are_the_rooms()
    {
        var level = room.Ask(() => HeroOf(1).weapons[0]!.weaponLevel);
        bob.Do(() => HeroOf(1).OnAlertMessage += (_, _) => alarms++);
        ann.Do(() => HeroOf(1).OnAlertMessage += (_, _) => alarms++);
        ann.Do(() =>
        {
            Mine.View.Call("UpgradeWeaponLevelRequest", To.Server, 1, 0);
            Mine.View.Call("strike", To.Server, 9, 1, 0);
            for (var call = 0; call < 50; call++)
                Mine.View.Call("sendAlertMessageToServer", To.Server, HeroOf(2).gameTeam, Vector3.Zero, GameVars.AlertType.alert);
        });
        wire.Run(0.5);
        Assert.Equal(level, room.Ask(() => HeroOf(1).weapons[0]!.weaponLevel));
        Assert.Equal((1, 0), (ann.Ask(() => alarms), bob.Ask(() => alarms)));
        Assert.DoesNotContain(bob.Logged, line => line.StartsWith("Error") || line.StartsWith("Exception"));
    }
}
