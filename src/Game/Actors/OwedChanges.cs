using System.Numerics;

namespace Ruckus.Game;

/// <summary>
/// What running effects have taken from a unit or lent it, and owe back. An effect keeps the entry it gets and returns it
/// when it is done; death, a pool and the scene's end return whatever is left. Nothing is given back twice.
/// </summary>
public sealed class OwedChanges(ObjectActor actor)
{
    public sealed class Entry
    {
        readonly OwedChanges owner;
        Action? giveBack;

        internal Entry(OwedChanges owner, Action giveBack) => (this.owner, this.giveBack) = (owner, giveBack);

        public bool IsReturned => giveBack is null;

        /// <summary>Gives the change back now. A second call does nothing.</summary>
        public void Return()
        {
            if (giveBack is not { } action)
                return;
            giveBack = null;
            owner.entries.Remove(this);
            action();
        }
    }

    /// <summary>What several effects may do to a unit at once. It ends with the last of them.</summary>
    enum Held { Disabled, Still, Rooted, Silenced, Disarmed, Protected, OffItsPath, Scripted }

    readonly List<Entry> entries = [];
    readonly List<Entry> grips = [];
    readonly List<string> shown = [];
    readonly List<Pace> paces = [];
    readonly int[] holders = new int[Enum.GetValues<Held>().Length];
    List<Vector3>? path;

    public int Count => entries.Count;

    public bool Has(Entry entry) => entries.Contains(entry);

    /// <summary>The effects that <see cref="Show"/> has shown and not yet taken away.</summary>
    public IReadOnlyList<string> Shown => shown;

    /// <summary>Remembers how to undo something that has just been done to the unit.</summary>
    public Entry Owe(Action giveBack)
    {
        var entry = new Entry(this, giveBack);
        entries.Add(entry);
        return entry;
    }

    Entry Hold(Held what, Action<bool> set, WeaponEffect? by = null)
    {
        holders[(int)what]++;
        set(true);
        return Owe(() =>
        {
            if (--holders[(int)what] == 0)
                set(false);
            else if (by is not null)
                actor.CountDisable(begins: false, by, OwnerOf(by));
        });
    }

    static int OwnerOf(WeaponEffect? effect) => effect?.ownerNetworkID ?? 0;

    /// <summary>Several changes that end together.</summary>
    public Entry Join(params Entry[] parts) => Owe(() => Array.ForEach(parts, part => part.Return()));

    /// <summary>An enemy's hold on the unit, which a cleanse ends.</summary>
    public Entry Grip(params Entry[] parts)
    {
        var grip = Join(parts);
        grips.RemoveAll(other => other.IsReturned);
        grips.Add(grip);
        return grip;
    }

    public void ShakeOff() => grips.ToList().ForEach(grip => grip.Return());

    public Entry Change(ActorAttributeBase attribute, float amount)
    {
        attribute.Lent += amount;
        return Owe(() => attribute.Lent -= amount);
    }

    /// <summary>One effect's part in the unit's speed: a share of what it was when the effect began.</summary>
    sealed class Pace(WeaponEffect? by, float share, int resets)
    {
        public readonly WeaponEffect? By = by;
        public readonly float Share = share;
        public float Amount;

        public float Change(ObjectActor actor, float amount)
        {
            if (actor.Speed.Resets != resets)
                return 0;
            Amount += amount;
            ChangeSpeed(actor, amount, By);
            return amount;
        }
    }

    /// <summary>Nobody else changes a unit's speed: whoever set it back would end what others do to it meanwhile. What an effect does its owner's statistics count.</summary>
    static void ChangeSpeed(ObjectActor actor, float change, WeaponEffect? by)
    {
        var counts = NetworkUtils.IsServerOrDebug && by is not null && actor.IsHero();
        var owner = counts ? ObjectActor.OwnerOf(by!.ownerNetworkID) : null;
        if (actor.dead)
        {
            actor.Speed.resetSpeed();
            if (counts && owner == null)
                return;
            owner?.rewardStats.WeaponSlowReset(by!, actor.playerID);
            actor.unstun();
        }
        else
            actor.Speed.Value += change;
        owner?.rewardStats.WeaponSlow(by!, actor.playerID, change);
    }

    /// <summary>
    /// Changes the speed by a share of it; a negative one slows. Counted for the statistics of the effect's owner. Who was hastened
    /// and then slowed to a half goes on with half of his usual speed when the haste ends. It isn't lost on who can't move at the moment.
    /// </summary>
    public Entry ScaleSpeed(float share, WeaponEffect? by = null) => ChangePace(SpeedUtil.CaluclateSpeedByPercent(actor.Speed.Value, share), share, by);

    /// <summary>So much, whatever else changes the speed meanwhile.</summary>
    public Entry LendSpeed(float amount) => ChangePace(amount, 0, by: null);

    /// <summary>No speed at all, whatever ends or begins meanwhile.</summary>
    public Entry StandStill() => ChangePace(-actor.Speed.Value, -1, by: null);

    Entry ChangePace(float amount, float share, WeaponEffect? by)
    {
        var pace = new Pace(by, share, actor.Speed.Resets);
        pace.Change(actor, amount);
        paces.Add(pace);
        return Owe(() =>
        {
            var later = paces.Skip(paces.IndexOf(pace) + 1).ToArray();
            paces.Remove(pace);
            var change = pace.Change(actor, -pace.Amount);
            foreach (var other in later)
                change += other.Change(actor, change * other.Share);
            // Whoever's speed was set anew meanwhile gets nothing back, and his slow ends all the same.
            if (by is not null && !paces.Exists(other => other.By == by) && NetworkUtils.IsServerOrDebug && actor.IsHero())
                ObjectActor.OwnerOf(by.ownerNetworkID)?.rewardStats.WeaponSlowReset(by, actor.playerID);
        });
    }

    public Entry ChangeAttackSpeed(float amount) => Change(actor.AttackSpeed, amount);
    public Entry ChangeArmor(float amount) => Change(actor.Armor, amount);

    /// <summary>No action at all, and a model that stands still.</summary>
    public Entry Stun(WeaponEffect? by = null) => Join(Disable(by), Hold(Held.Still, on =>
    {
        if (on)
            actor.stun(0.01f);
        else
            actor.unstun();
    }));

    /// <summary>No action, while a script moves the model.</summary>
    public Entry Disable(WeaponEffect? by = null) => Hold(Held.Disabled, on => actor.SetDisabled(on, by, OwnerOf(by)), by);

    public Entry Root(WeaponEffect? by = null) => Hold(Held.Rooted, on => actor.SetRooted(on, by, OwnerOf(by)), by);
    public Entry Silence(WeaponEffect? by = null) => Hold(Held.Silenced, on => actor.SetSilenced(on, by, OwnerOf(by)), by);
    public Entry BlockAttack() => Hold(Held.Disarmed, actor.SetDisabledAttack);

    /// <summary>Nothing can hit the unit.</summary>
    public Entry Protect() => Hold(Held.Protected, on => actor.SetAttackable(!on));

    public Entry Shield(float value)
    {
        var hero = (HeroInfo)actor;
        hero.AddShield(value);
        return Owe(() => hero.BackShield(value));
    }

    public Entry Hide()
    {
        VisualEffectController.HideActor(actor, visible: false);
        return Owe(() => VisualEffectController.HideActor(actor, visible: true));
    }

    /// <summary>Something else stands for the model meanwhile.</summary>
    public Entry Disguise()
    {
        actor.SetDisguised(true);
        return Owe(() => actor.SetDisguised(false));
    }

    /// <summary>Shows a named effect on the unit for as long as the change lasts.</summary>
    public Entry Show(string visualEffect)
    {
        shown.Add(visualEffect);
        VisualEffectController.InstantiateVisualEffect(actor, visualEffect, Vector3.Zero, parented: true, unique: false);
        return Owe(() =>
        {
            shown.Remove(visualEffect);
            VisualEffectController.TerminateVisualEffect(actor, visualEffect);
        });
    }

    /// <summary>A clock at the unit's bar tells how long the change lasts.</summary>
    public Entry ShowTime(float seconds)
    {
        var (clock, end) = (actor.ShowClock(seconds), Engine.Clock.Now + seconds);
        actor.ShowStatus("slowEnemy", seconds, harms: true);
        return Owe(() =>
        {
            if (Engine.Clock.Now >= end)
                return;
            actor.TakeClock(clock);
            actor.ShowStatus("slowEnemy", 0, harms: true);
        });
    }

    /// <summary>Takes the unit off its path so that a script may move it. It goes on with the path when nothing else holds it.</summary>
    public Entry SwitchAgentOff()
    {
        var agent = ((HeroInfo)actor).Vkf.Agent!;
        return Hold(Held.OffItsPath, off =>
        {
            if (off)
                path = NavigationUtils.DisableNavigation(agent) ?? path;
            else if (!actor.dead)
                NavigationUtils.EnableNavigation(agent, path);
            if (!off)
                path = null;
        });
    }

    /// <summary>Not even the room's stream of states puts the unit back on its path.</summary>
    public Entry ForbidAgent() => Hold(Held.Scripted, on => ((HeroInfo)actor).AgentEnableAlowed = !on);

    /// <summary>Whether some effect still keeps the unit off its path.</summary>
    public bool IsOffItsPath => holders[(int)Held.OffItsPath] > 0;

    public void ReturnAll()
    {
        while (entries.Count > 0)
            entries[^1].Return();
    }
}
