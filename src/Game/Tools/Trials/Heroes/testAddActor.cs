/*
 * Fills a scene with copies of one template and counts them on a label. AddActor has Make place a
 * copy, remembers it in actorList and refreshes the label. ClearAll reaches only what is in that
 * list, so a copy that isn't added there stays.
 */
using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>More and more of the same unit, and all gone at once.</summary>
public sealed class testAddActor : Component
{
    const float reach = 10;

    public Template? actor;
    public Label? numberText;
    public GameVars.GameTeam gameTeam;

    public readonly List<SceneObject> actorList = [];

    public void AddActor()
    {
        if (actor is null)
            return;
        var place = (Chance.InSphere() * reach) with { Y = 0 };
        if (Make(place) is not { } made)
            return;
        actorList.Add(made);
        made.SetActive(true);
        made.Get<HeroInfo>()?.Vkf.activateAgent(true);
        updateNumberOfActors();
    }

    SceneObject? Make(Vector3 place)
    {
        // The network call is given the team and place itself; the copy made locally in debug mode
        // needs setUp called by hand.
        if (!NetworkUtils.IsDebug)
            return Utils.NetworkCreate(actor!, place, Quaternion.Identity, Object.Name, gameTeam, 0, Vector3.Zero, false, 0, GameVars.LobbyAbility.none);
        var made = actor!.Make(place);
        made.Get<HeroInfo>()!.setUp("actor", gameTeam, 0, place, isBot: false, 0, GameVars.LobbyAbility.none, rank: 1);
        return made;
    }

    public void updateNumberOfActors()
    {
        if (numberText is not null)
            numberText.Text = $"Actor # {actorList.Count}";
    }

    public void ClearAll()
    {
        // Destroying comes first, because the emptied list no longer knows the copies.
        actorList.ForEach(Utils.NetworkDestroy);
        actorList.Clear();
        updateNumberOfActors();
    }
}
