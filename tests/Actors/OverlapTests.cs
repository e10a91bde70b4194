using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>Two effects of one kind on one unit: each lasts its own time, whichever ends first.</summary>
public class OverlapTests : TwoHeroes
{
    static readonly Dictionary<string, Func<HeroInfo, OwedChanges.Entry>> effects = new()
    {
        ["stun"] = hero => hero.Owed.Join(hero.Owed.SwitchAgentOff(), hero.Owed.Stun()),
        ["root"] = hero => hero.Owed.Root(),
        ["silence"] = hero => hero.Owed.Silence(),
        ["no attacks"] = hero => hero.Owed.BlockAttack(),
        ["invulnerable"] = hero => hero.Owed.Protect(),
        ["slow"] = hero => hero.Owed.ScaleSpeed(-0.25f),
        ["shield"] = hero => hero.Owed.Shield(300),
        ["hidden"] = hero => hero.Owed.Hide(),
        ["scripted"] = hero => hero.Owed.ForbidAgent(),
    };

    public static TheoryData<string, bool> Cases
    {
        get
        {
            var cases = new TheoryData<string, bool>();
            foreach (var effect in effects.Keys)
                foreach (var olderEndsFirst in (bool[])[true, false])
                    cases.Add(effect, olderEndsFirst);
            return cases;
        }
    }

    [Theory]
    [MemberData(nameof(Cases))]
    public void Each_lasts_its_own_time(string effect, bool olderEndsFirst)
    {
        var free = State();
        var older = effects[effect](victim);
        var held = State();
        var younger = effects[effect](victim);
        Assert.NotEqual(free, held);

        (olderEndsFirst ? older : younger).Return();
        Assert.Equal(held, State());
        (olderEndsFirst ? younger : older).Return();
        Assert.Equal(free, State());
    }

    /// <summary>A stun on top of a root: the root is still there when the stun has gone.</summary>
    [Fact]
    public void Different_ones_do_not_end_each_other()
    {
        var (root, stun) = (victim.Owed.Root(), victim.Owed.Stun());
        stun.Return();
        Assert.Equal((false, true), (victim.IsDisabled, victim.IsRooted));
        root.Return();
        Assert.False(victim.IsRooted);
    }

    [Fact]
    public void Who_is_veiled_comes_out_of_a_manhole_as_he_went_in()
    {
        var veil = victim.Owed.Hide();
        victim.showObject(false);
        victim.showObject(true);
        Assert.True(victim.invisible);
        veil.Return();
        Assert.False(victim.invisible);
    }

    /// <summary>The older shield wears off first, and only what is left of it goes when its time is up.</summary>
    [Fact]
    public void A_worn_shield_takes_nothing_from_the_next()
    {
        var (older, younger) = (victim.Owed.Shield(300), victim.Owed.Shield(200));
        victim.hit(250, null, default, 0, DamageType.Pure);
        Assert.Equal(250, victim.GetCurrentShieldValue());
        older.Return();
        Assert.Equal(200, victim.GetCurrentShieldValue());

        victim.hit(300, null, default, 0, DamageType.Pure); // breaks it
        var fresh = victim.Owed.Shield(200);
        younger.Return();
        Assert.Equal((200, 900), (victim.GetCurrentShieldValue(), victim.health));
        fresh.Return();
        Assert.Equal(0, victim.GetCurrentShieldValue());
    }

    string State() =>
        $"{victim.IsDisabled} {victim.IsRooted} {victim.IsSilenced} {victim.IsDisabledAttack} {victim.invulnerable} {victim.invisible} "
        + $"{victim.Vkf.Agent!.IsOn} {victim.AgentEnableAlowed} {victim.Speed.Value} {victim.GetCurrentShieldValue()} "
        + $"{victim.mesh.Get<Ruckus.Engine.Animator>()!.Speed:0.00}";
}
