/*
 * Saves and restores a hero's state in two ways that part in testRestoreState. Alone,
 * testSaveState takes the state and leaves it there, and Execute gives it back. On a client,
 * Execute calls RestoreHero instead, which asks the server through GetHeroState; the answer
 * arrives as SetHeroState and goes into the actor, and what testSaveState kept is not used.
 */
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Asks the room for a hero's state, and puts the own copy into it.</summary>
public sealed class testSaveRestoreNetwork : NetworkBehaviour
{
    const float after = 2;

    public GameManager? gameManager;
    public HeroInfo? actor;

    public ObjectActorMemento? ObjectActorState { get; private set; }

    /// <summary>
    /// After two seconds the actor becomes the player's hero, or null if there is none, whatever
    /// the field held before.
    /// </summary>
    protected override void Created() => After(after, () => actor = gameManager.OrNull()?.playerHeroInfo);

    public void RestoreHero()
    {
        Log.Info("RestoreHero");
        if (actor != null)
            View.Call(nameof(GetHeroState), To.Server, actor.playerID);
    }

    [Remote(From.Anyone)]
    public void GetHeroState(int playerID, Caller caller)
    {
        Log.Info($"GetHeroState for: {playerID}");
        // An unknown number ends the exchange here, and the asking side gets no reply.
        if (GameVars.heroesList.Find(hero => hero.playerID == playerID) is not { } hero)
            return;
        Log.Info($"Save state for {hero}");
        ObjectActorState = hero.GetState();
        // The reply goes to the asking player alone. Its arguments must keep the order of
        // SetHeroState's parameters, as the call is made by name.
        View.Call(nameof(SetHeroState), caller.Player, playerID, ObjectActorState);
    }

    [Remote(From.Server)]
    public void SetHeroState(int playerID, ObjectActorMemento state)
    {
        Log.Info($"SetHeroState for: {playerID}");
        // The search only decides whether to go on; the state goes into actor, whose number
        // RestoreHero sent.
        if (GameVars.heroesList.Find(hero => hero.playerID == playerID) is not { } hero)
            return;
        Log.Info($"SetHeroState for {hero}");
        ObjectActorState = state;
        actor.OrNull()?.RestoreState(state);
    }
}

/// <summary>Keeps a hero's state with what restores it.</summary>
public sealed class testSaveState : testKey2Action
{
    public GameManager? gameManager;
    public HeroInfo? actor;
    public testRestoreState testRestoreState = null!;

    public override void Execute()
    {
        actor = actor.OrNull() ?? gameManager.OrNull()?.playerHeroInfo;
        if (actor != null)
            testRestoreState.ObjectActorState = actor.GetState();
    }
}

/// <summary>Alone it gives back what was saved, in a room what the room knows.</summary>
public sealed class testRestoreState : testKey2Action
{
    public GameManager? gameManager;
    public HeroInfo? actor;
    public testSaveRestoreNetwork? testSaveRestoreNetwork;

    public ObjectActorMemento? ObjectActorState { get; set; }

    public override void Execute()
    {
        if (NetworkUtils.IsClient)
        {
            testSaveRestoreNetwork.OrNull()?.RestoreHero();
            return;
        }
        actor = actor.OrNull() ?? gameManager.OrNull()?.playerHeroInfo;
        // Without an earlier save there is nothing to give back, and the hero stays as he is.
        if (actor != null && ObjectActorState is not null)
            actor.RestoreState(ObjectActorState);
    }
}
