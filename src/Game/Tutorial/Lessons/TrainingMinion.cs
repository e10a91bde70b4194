using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A minion who stands where a lesson needs him, mostly one of the other team. He looks at the hero and is in no hurry.</summary>
static class TrainingMinion
{
    /// <param name="damage">What his blows are worth, as a factor.</param>
    /// <param name="isRooted">He stays where he stands, also when he strikes.</param>
    public static HeroInfo Make(TutorialTask lesson, Template minionForTutorial, Vector3 place, float damage, float health, Action<ObjectActor> fallen,
        GameVars.GameTeam team = GameVars.GameTeam.TeamB, bool isRooted = false)
    {
        var hero = lesson.myHeroInfo;
        var minion = minionForTutorial.Make(place, Quaternion.Identity).Get<HeroInfo>()!;
        minion.sensor?.SetActive(false);
        (minion.AttackTarget2, minion.objectState) = (null, ObjectActor.ObjectState.stay);
        minion.setUp(lesson.Object.Name, team, 0, Vector3.Zero, isBot: false, 0, GameVars.LobbyAbility.rangedHealth, rank: 1);
        minion.UpdateMinionRank(new MinionRankData(team, Lane.Mid).GetMinionRank());
        minion.OnDeath += fallen;
        minion.meshTransform.LookAt(hero.meshTransform.Position with { Y = place.Y });
        if (team != hero.gameTeam)
            hero.ActorsAround.Add(minion);
        minion.OnceItHasBegun(() =>
        {
            minion.maxHealth = minion.health = health;
            minion.weapons[0]!.damage *= damage;
            if (isRooted)
                minion.SetRooted(true, null, 0);
        });
        return minion;
    }

    /// <summary>He has fallen over, and stays there to be seen.</summary>
    public static void LieDown(this HeroInfo minion)
    {
        (minion.invulnerable, minion.Vkf.IsOn) = (true, false);
        minion.Vkf.activateAgent(false);
        minion.SetRenderHealthBar(false);
        minion.EnableColliders(false);
        minion.meshTransform.Rotation *= Quaternion.CreateFromAxisAngle(Vector3.UnitX, -MathF.PI / 2);
        minion.meshTransform.Position = minion.meshTransform.Position with { Y = 0.3f };
    }

    /// <summary>He looks about, and strikes whom he finds.</summary>
    public static void Wake(this HeroInfo minion)
    {
        minion.sensor?.SetActive(true);
        (minion.Alert, minion.autoAttack) = (true, true);
    }

    /// <summary>Puts a lesson's own place among those who are left; null if nobody is.</summary>
    public static Transform? Among(this TutorialTask lesson, IEnumerable<ObjectActor> victims)
    {
        Vector3[] places = [.. victims.Where(victim => victim is { dead: false }).Select(victim => victim.meshTransform.Position)];
        if (places.Length == 0)
            return null;
        lesson.Transform.Position = places.Aggregate(Vector3.Zero, (sum, place) => sum + place) / places.Length;
        return lesson.Transform;
    }

    /// <summary>The four corners of a square around a place.</summary>
    public static Vector3 DedicateMinionSpawnPosition(Vector3 middle, int number, float away = 1) => number switch
    {
        0 => new(middle.X - away, 0, middle.Z - away),
        1 => new(middle.X - away, 0, middle.Z + away),
        2 => new(middle.X + away, 0, middle.Z + away),
        _ => new(middle.X + away, 0, middle.Z - away),
    };
}
