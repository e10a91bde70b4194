using System.Numerics;
using Ruckus.Engine;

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

    readonly List<Entry> entries = [];

    public int Count => entries.Count;

    /// <summary>Remembers how to undo something that has just been done to the unit.</summary>
    public Entry Owe(Action giveBack)
    {
        var entry = new Entry(this, giveBack);
        entries.Add(entry);
        return entry;
    }

    /// <summary>Several changes that end together.</summary>
    public Entry Join(params Entry[] parts) => Owe(() => Array.ForEach(parts, part => part.Return()));

    /// <summary>Changes an attribute. What a level-up or an item has reset meanwhile is not given back again.</summary>
    public Entry Change(ActorAttributeBase attribute, float amount)
    {
        attribute.Value += amount;
        var resets = attribute.Resets;
        return Owe(() =>
        {
            if (attribute.Resets == resets)
                attribute.Value -= amount;
        });
    }

    /// <summary>Changes the speed attribute; a negative amount slows. Counted for the statistics of the effect's owner.</summary>
    public Entry ChangeSpeed(float amount, WeaponEffect? by = null)
    {
        actor.changeSpeed(amount, by);
        var resets = actor.Speed.Resets;
        return Owe(() =>
        {
            if (actor.Speed.Resets == resets)
                actor.changeSpeed(-amount, by);
        });
    }

    public Entry ChangeAttackSpeed(float amount) => Change(actor.AttackSpeed, amount);
    public Entry ChangeArmor(float amount) => Change(actor.Armor, amount);

    /// <summary>No action at all, and a model that stands still.</summary>
    public Entry Stun(WeaponEffect? by = null)
    {
        actor.SetDisabled(true, by, by?.ownerNetworkID ?? 0);
        actor.stun(0.01f);
        return Owe(() =>
        {
            actor.SetDisabled(false, by, by?.ownerNetworkID ?? 0);
            actor.unstun();
        });
    }

    /// <summary>No action, while a script moves the model.</summary>
    public Entry Disable(WeaponEffect? by = null)
    {
        actor.SetDisabled(true, by, by?.ownerNetworkID ?? 0);
        return Owe(() => actor.SetDisabled(false, by, by?.ownerNetworkID ?? 0));
    }

    public Entry Root(WeaponEffect? by = null)
    {
        actor.SetRooted(true, by, by?.ownerNetworkID ?? 0);
        return Owe(() => actor.SetRooted(false, by, by?.ownerNetworkID ?? 0));
    }

    public Entry Silence(WeaponEffect? by = null)
    {
        actor.SetSilenced(true, by, by?.ownerNetworkID ?? 0);
        return Owe(() => actor.SetSilenced(false, by, by?.ownerNetworkID ?? 0));
    }

    public Entry BlockAttack()
    {
        actor.SetDisabledAttack(true);
        return Owe(() => actor.SetDisabledAttack(false));
    }

    /// <summary>Nothing can hit the unit.</summary>
    public Entry Protect()
    {
        actor.SetAttackable(false);
        return Owe(() => actor.SetAttackable(true));
    }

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
        VisualEffectController.InstantiateVisualEffect(actor, visualEffect, Vector3.Zero, parented: true, unique: false);
        return Owe(() => VisualEffectController.TerminateVisualEffect(actor, visualEffect));
    }

    /// <summary>Takes the unit off its path so that a script may move it.</summary>
    public Entry SwitchAgentOff()
    {
        var agent = ((HeroInfo)actor).Vkf.Agent!;
        var path = NavigationUtils.DisableNavigation(agent);
        return Owe(() =>
        {
            if (!actor.dead)
                NavigationUtils.EnableNavigation(agent, path);
        });
    }

    public void ReturnAll()
    {
        while (entries.Count > 0)
            entries[^1].Return();
    }
}
