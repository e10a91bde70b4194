namespace Ruckus.Game;

/// <summary>Somebody that the ninja has hidden. A shock or a thief's hand brings him to light.</summary>
public sealed class InvisiblePlayer : ICancelableWeapon
{
    readonly OwedChanges.Entry hiding;

    public ObjectActor Actor { get; }

    public InvisiblePlayer(ObjectActor actor)
    {
        Actor = actor;
        hiding = actor.Owed.Hide();
        actor.SetAsCancelableWeapons(this);
    }

    public void MakeHeroVisible()
    {
        Actor.RemoveAsCancelableWeapons(this);
        hiding.Return();
    }

    public void stop() => MakeHeroVisible();
}
