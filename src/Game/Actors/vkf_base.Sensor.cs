/*
 * Keeps the unit's lists of nearby actors and coins in line with the sensor's enter and exit
 * events. An actor that enters goes into ActorsAround, a foe also into the target list that ListOf
 * picks, and its death is watched so that it drops out without an exit event. OtherHeroExit undoes
 * all this, and Destroyed runs it for those still near.
 */
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Notices others who come near and go.</summary>
public abstract partial class vkf_base
{
    void OnSensorEnter(SceneObject other)
    {
        if (other.Tag == Tags.ACTOR)
        {
            if (!heroInfo.dead && other.Transform.Parent?.Get<ObjectActor>() is { } actor && actor != heroInfo)
                otherHeroIn(actor);
        }
        else if (NetworkUtils.IsClientOrDebug && other.Get<GoldObject>() is { } coin && coin.Team != heroInfo.gameTeam && !heroInfo.CoinsAround.Contains(other))
        {
            heroInfo.CoinsAround.Add(other);
            coin.Collected += () => heroInfo.CoinsAround.Remove(other);
        }
    }

    void OnSensorExit(SceneObject other)
    {
        if (other.Tag == Tags.ACTOR)
        {
            if (other.Transform.Parent?.Get<ObjectActor>() is { } actor)
                OtherHeroExit(actor);
        }
        else
            heroInfo.CoinsAround.Remove(other);
    }

    protected override void Destroyed()
    {
        // Loops over a copy, since OtherHeroExit removes from ActorsAround meanwhile.
        foreach (var near in heroInfo.ActorsAround.ToArray())
            OtherHeroExit(near);
        base.Destroyed();
    }

    void otherHeroIn(ObjectActor other)
    {
        // Refusing duplicates keeps one OnDeath subscription per actor, which the single removal
        // in OtherHeroExit relies on.
        if (other.dead || heroInfo.ActorsAround.Contains(other))
            return;
        heroInfo.Alert = true;
        heroInfo.ActorsAround.Add(other);
        other.OnDeath += OtherHeroExit;
        if (other.gameTeam != heroInfo.gameTeam)
            ListOf(other)?.Add(other);
    }

    public void OtherHeroExit(ObjectActor other)
    {
        // Exit and death may both lead here for one actor; removing an absent handler or entry
        // does nothing.
        other.OnDeath -= OtherHeroExit;
        heroInfo.ActorsAround.Remove(other);
        // A plant bypasses ListOf, which can answer null for it.
        heroInfo.Alert = true;
        (other.IsPlant() ? heroInfo.plantTargets : ListOf(other))?.Remove(other);
    }

    /// <summary>Minions see no plants but those that are made to be attacked.</summary>
    List<ObjectActor>? ListOf(ObjectActor other) => other.type switch
    {
        GameVars.TypeOfActor.hero => heroInfo.heroTargets,
        GameVars.TypeOfActor.minion => heroInfo.minionTargets,
        GameVars.TypeOfActor.building => heroInfo.buildingTargets,
        GameVars.TypeOfActor.plant when heroInfo.IsHero()
            || heroInfo.IsMinion() && other.typeCategory == GameVars.TypeOfCategory.plant_tank => heroInfo.plantTargets,
        _ => null,
    };
}
