using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Hides who stands in it from the other team, as long as nobody of that team is inside too.</summary>
public sealed class InvisibilityPlace : NetworkBehaviour
{
    public enum TypeOfInvisiblePlace
    {
        TopLane, BottomLane, TopLaneA, TopLaneB, BottomLaneA, BottomLaneB, BottomMarket, TopMarket, CemeteryBOT1, CemeteryBOT2, CemeteryBOT3,
        CemeteryTOP1, CemeteryTOP2, CemeteryTOP3, BorderBOT1, BorderBOT2, BorderBOT3, BorderTOP1, BorderTOP2, BorderTOP3,
    }

    readonly List<ObjectActor> invisiblePlayer = [];
    readonly HashSet<GameVars.GameTeam> sidesInside = [];

    // ---- set by the arena
    public TypeOfInvisiblePlace invisiblePlace;
    public SceneObject? _hideObject;
    public MultipleCollidersSystem _MultipleCollidersSystem = null!;

    public int teamACount => CountOf(GameVars.GameTeam.TeamA);
    public int teamBCount => CountOf(GameVars.GameTeam.TeamB);

    protected override void Started()
    {
        base.Started();
        if (NetworkUtils.IsServerOrDebug)
            _MultipleCollidersSystem.SetEvents(body => ActorMoved(body, isInside: true), body => ActorMoved(body, isInside: false));
    }

    /// <summary>Whoever dies inside doesn't report that he leaves, so the place forgets his body too.</summary>
    void ForceRemove(ObjectActor actor)
    {
        _MultipleCollidersSystem.ForceRemove(actor.MeshCollider!);
        addOrRemoveUserToInvisibleList(actor, invisiblePlace, isAdding: false);
    }

    public void addOrRemoveUserToInvisibleList(ObjectActor objActor, TypeOfInvisiblePlace typeOfInvisiblePlace, bool isAdding)
    {
        if (typeOfInvisiblePlace != invisiblePlace)
            return;
        if (isAdding != invisiblePlayer.Contains(objActor))
        {
            objActor.OnDeath -= ForceRemove;
            if (isAdding)
            {
                invisiblePlayer.Add(objActor);
                objActor.OnDeath += ForceRemove;
            }
            else
                invisiblePlayer.Remove(objActor);
            // Who leaps from one place into another is there before he has left here.
            if (isAdding || objActor.myInvisibilityPlace == this)
                objActor.myInvisibilityPlace = isAdding ? this : null;
        }
        objActor.isActorInInvisibilityPlace = objActor.myInvisibilityPlace != null;
        setInvisiblePlace(objActor);
    }

    /// <summary>An enemy stands beside it.</summary>
    public bool isHeroCanBeVisible(ObjectActor objectActor) => (objectActor.gameTeam == GameVars.GameTeam.TeamA ? teamBCount : teamACount) > 0;

    void ActorMoved(Collider body, bool isInside)
    {
        if (TriggerUtility.GetObjectActor(body) is { } actor)
            addOrRemoveUserToInvisibleList(actor, invisiblePlace, isInside);
    }

    int CountOf(GameVars.GameTeam team) => invisiblePlayer.Count(actor => actor != null && actor.gameTeam == team);

    void setInvisiblePlace(ObjectActor actor)
    {
        if (actor.gameTeam is not (GameVars.GameTeam.TeamA or GameVars.GameTeam.TeamB))
        {
            SetVisible(actor, isVisible: actor.myInvisibilityPlace == null);
            return;
        }
        var isA = actor.gameTeam == GameVars.GameTeam.TeamA;
        var (own, other) = isA ? (teamACount, teamBCount) : (teamBCount, teamACount);
        foreach (var inside in invisiblePlayer)
            SetVisible(inside, own > 0 && other > 0);
        if (actor.myInvisibilityPlace == null)
            SetVisible(actor, isVisible: true);
        hideObject(own > 0, actor.gameTeam);
    }

    /// <summary>At the end of the step, so that somebody who passes from one place into the next doesn't flash up.</summary>
    void SetVisible(ObjectActor actor, bool isVisible)
    {
        if (!isVisible || !actor.IsHiddenByEffects)
            Run(Change());

        IEnumerator<Wait> Change()
        {
            yield return Wait.EndOfStep;
            if (actor == null || isVisible && actor.IsHiddenByEffects)
                yield break;
            actor.setInvisibility(actor.gameTeam, isVisible);
            if (NetworkUtils.IsServer)
                actor.View.Call(nameof(actor.setInvisibility), To.Others, actor.gameTeam, isVisible);
        }
    }

    /// <summary>A side with somebody inside sees through the leaves, and so does whoever watches.</summary>
    [Remote(From.Server)]
    public void hideObject(bool transp, GameVars.GameTeam gameTeam)
    {
        if (NetworkUtils.IsServer)
        {
            View.Call(nameof(hideObject), To.Others, transp, gameTeam);
            return;
        }
        _ = transp ? sidesInside.Add(gameTeam) : sidesInside.Remove(gameTeam);
        var isOpen = GameVars.spectateMode ? sidesInside.Count > 0 : sidesInside.Contains(GameVars.gameTeam);
        if (_hideObject != null)
            foreach (var figure in _hideObject.GetAll<Figure>())
                figure.Look = isOpen ? Look.SeeThrough : Look.Solid;
    }
}
