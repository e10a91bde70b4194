using System.Numerics;
using System.Text;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>Abilities in a room, with a player who watches or casts.</summary>
public class AbilityRoomTests : InWorld
{
    const int port = 7301, caster = 77;

    readonly Wire wire = new() { MinLatency = 60, MaxLatency = 60 };

    (Peer room, Peer ann) Open(string hero)
    {
        var room = wire.Add("room", () => Prepare(() => Rooms.Host(Practice.Name, port)));
        var ann = wire.Add("ann", () => Prepare(() => Rooms.Join("localhost", port, Enum.Parse<GameVars.TypeOfHero>(hero))));
        wire.RunUntil(() => ann.Ask(() => GameManager.Instance?.playerHeroInfo != null), within: 5);
        wire.Run(6);
        return (room, ann);
    }

    static void Prepare(Action start)
    {
        TestMatch.Prepare();
        start();
    }

    static HeroInfo Mine => GameManager.Instance!.playerHeroInfo!;
    static HeroInfo Anns => HeroOf(1);
    static HeroInfo Caster => HeroOf(caster);
    static HeroInfo Victim => HeroOf(-2);
    static HeroInfo HeroOf(int player) => GameVars.heroesList.Find(hero => hero.playerID == player)!;

    [Fact]
    public void Clients_see_every_ability_and_are_left_as_they_were()
    {
        var (room, ann) = Open("butcher");
        var report = new StringBuilder();
        foreach (var hero in AbilityTests.Heroes.Select(row => row.Data))
        {
            room.Do(() => Enter(hero));
            wire.Run(0.5);
            foreach (var slot in (int[])[1, 2])
            {
                room.Do(() => PracticeCast.Cast(Caster, slot, Victim));
                var seen = false;
                for (var look = 0; look < 20; look++)
                {
                    wire.Run(0.1);
                    seen |= ann.Ask(() => World.FindAll<WeaponEffect>().Exists(effect => effect.owner == Caster));
                }
                wire.Run(6);
                if (!seen)
                    report.AppendLine($"{hero} {slot} isn't seen.");
            }
            room.Do(() => Caster.SetDisabled(true, null, 0));
            wire.Run(1.5);
            room.Do(() => Network.Destroy(Caster.View));
            wire.Run(0.5);
        }
        Assert.True(report.Length == 0, report.ToString());
        var errors = string.Concat(room.Logged.Concat(ann.Logged).Where(line => line.StartsWith("Error")));
        Assert.True(errors == "", errors);
        Assert.Equal(0, ann.Ask(() => GameVars.heroesList.Sum(hero => hero.Owed.Count)));
    }

    static void Enter(string hero)
    {
        (Victim.maxHealth, Victim.health) = (50000, 40000);
        Network.Create($"{hero}_skin_0", new(0, 0, 0), Turn.Heading(0), Player.Server, hero, GameVars.GameTeam.TeamA, caster, 0f, 0f, true, caster, GameVars.LobbyAbility.shield);
        Caster.autoAttack = false;
    }

    /// <summary>Her own hero rushes at once on Ann's screen, and ends where the room has it.</summary>
    [Theory]
    [InlineData("chimney", 2)]
    [InlineData("thief", 1)]
    [InlineData("butcher", 2)]
    public void Who_rushes_ends_at_the_same_place_for_all(string hero, int slot)
    {
        var (room, ann) = Open(hero);
        ann.Do(() =>
        {
            Mine.moveToPosition(new(0, 0, 1.8f));
            Mine.View.CallUnreliably("moveToPosition", To.Server, new Vector3(0, 0, 1.8f));
        });
        wire.Run(6);
        ann.Do(() =>
        {
            Mine.ActivateWeapon(slot);
            if (Mine.weapons[slot]!.groundable)
                Mine.AttackActorOnGround(Mine.meshTransform.Position + new Vector3(4, 0, 0));
            else
                Mine.AttackActor(Victim, slot);
        });
        wire.Run(6);
        Assert.NotEqual("Ready", room.Ask(() => Anns.weapons[slot]!.CurrentState.ToString()));
        var (there, here) = (room.Ask(() => Anns.meshTransform.Position), ann.Ask(() => Mine.meshTransform.Position));
        Assert.True(Vector3.Distance(there, here) < 1.5f, $"The room has her at {there}, she sees {here}.");
        Assert.Equal((false, 0), ann.Ask(() => (Mine.IsDisabled, Mine.Owed.Count)));
    }
}
