using System.Numerics;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>What an enemy mustn't notice of somebody who hides from him.</summary>
public sealed class HidingTests : TwoHeroes
{
    readonly OwedChanges.Entry hiding;
    readonly HashSet<Component> before;

    public HidingTests()
    {
        SoundManager.Open(Soundbook.Clips);
        GameVars.gameTeam = victim.gameTeam;
        hiding = attacker.Owed.Hide();
        World.Run(0.1);
        before = [.. AroundHim];
    }

    public override void Dispose()
    {
        SoundManager.Open(new Dictionary<string, SoundClip[]>());
        base.Dispose();
    }

    [Fact]
    public void Nothing_that_comes_over_a_hidden_foe_is_seen_or_heard()
    {
        string[] effects = [.. Prefabs.Instance!.VisualEffects.Select(effect => effect.Name)];
        foreach (var effect in effects)
            attacker.showVisualEffect(effect, default, parented: true, unique: false);
        attacker.Owed.Shield(100);
        attacker.UpdatePepperLevel(1);
        attacker.hit(100, victim, default, 0, DamageType.Magic);
        World.Run(0.1);
        Assert.Equal((effects.Length, "", ""), (attacker.visualEffects.Count, Seen(), Heard()));

        hiding.Return();
        World.Run(0.1);
        Assert.Contains("mark_stars", Seen());
        Assert.Contains("way_home", Heard());
    }

    [Fact]
    public void Whatever_a_hidden_foe_does_betrays_him_to_nobody()
    {
        (string What, int Seconds, Action Happens)[] all =
        [
            ("rises", 1, () => attacker.updateExpirience(1_000_000)), ("is nearly dead", 1, () => attacker.hit(0.95f * attacker.health, victim, default, 0, DamageType.Pure)), ("gets well", 1, () => attacker.addHealth(2000)),
            ("gets gold", 1, () => attacker.AddGold(500)), ("walks", 1, () => attacker.moveToPosition(attacker.meshTransform.Position + new Vector3(2, 0, 0))), ("stands still", 15, () => { }),
        ];
        Found.Nothing(from one in all
                      let traces = Traces(one.Seconds, one.Happens)
                      where traces.Count > 0
                      select $"A hidden foe {one.What}, and the player notices {string.Join(", ", traces)}. What is shown or played where a hero is asks for his IsUnseen");

        HashSet<string> Traces(int seconds, Action happens)
        {
            HashSet<string> traces = [];
            happens();
            for (var time = 0; time < 4 * seconds; time++)
            {
                World.Run(0.25);
                traces.UnionWith([Seen(), Heard()]);
            }
            traces.Remove("");
            return traces;
        }
    }

    /// <summary>What only stays where he was is seen: he walks away from it.</summary>
    [Fact]
    public void Nothing_that_a_hidden_foe_uses_goes_along_with_him()
    {
        List<string> seen = [];
        foreach (var power in Prefabs.Instance!.LobbyPowers.Where(power => power.Name is not ("recall" or "flash")))
        {
            attacker.AttachPower(power.Name);
            Use(power.Name, () => Fire(3));
        }
        for (var type = PowerupBox.PowerupType.healtRegeneration; type < PowerupBox.PowerupType.slowEnemy; type++)
        {
            attacker.powerupReceived(type);
            Use($"{type}", () => Fire(ObjectActor.PowerUpSlot));
        }
        attacker.health = 100;
        Use("salve", () => new ActionItemHealing(attacker).Action(attacker));
        Assert.Empty(seen);

        void Fire(int slot) => attacker.weapons[slot]!.attack(attacker, attacker.meshTransform, 1);

        void Use(string name, Action use)
        {
            World.Run(0.1);
            use();
            World.Run(0.1);
            if (Heard().Contains("mine"))
                seen.Add("He hears somebody on a mine that he doesn't see.");
            attacker.Vkf.Agent!.Warp(attacker.meshTransform.Position + new Vector3(0, 0, 15));
            World.Run(0.1);
            if (Seen() is { Length: > 0 } traces)
                seen.Add($"{name}: {traces}");
        }
    }

    /// <summary>As a thief who rolls out of a bush.</summary>
    [Fact]
    public void Who_comes_into_sight_in_a_disguise_has_all_his_signs_when_it_ends()
    {
        var disguise = attacker.Owed.Disguise();
        hiding.Return();
        disguise.Return();
        Assert.All(attacker.mesh.GetAll<Figure>(alsoInactive: true), figure => Assert.True(figure.IsOn, figure.Object.Name));
    }

    IEnumerable<Component> AroundHim => World.FindAll<Component>().Where(part => part is Figure or Particles or GroundMark or Beam && part.IsRunning
        && Vector3.Distance(part.Transform.Position, attacker.meshTransform.Position) < 3);

    string Seen() => string.Join(", ", AroundHim.Except(before).Select(part => $"{part.GetType().Name} of {part.Object.Name}"));

    static string Heard() => string.Join(", ", Sound.Voices.Where(voice => voice.Gain > 0).Select(voice => voice.Clip.Name));
}
