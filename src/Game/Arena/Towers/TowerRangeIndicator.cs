/*
 * Shows the player one of three rings around an enemy tower, or none. checkForRangeIndicator has
 * to be called for the ring to follow the fight: Judge weighs the cover and the player's place
 * among the heroes in range, and Show lights the ring that fits.
 */
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The ring around an enemy tower that tells the player how dangerous it is right now.</summary>
public sealed class TowerRangeIndicator : Component
{
    public enum RangeIndicatorState { none, green, yellow, red }

    public const float SizePerRange = 0.0625f;

    // ---- set on the template: green, yellow, red
    public List<SceneObject> rangeIndicators = [];

    public RangeIndicatorState State { get; private set; }

    protected override void Started() => TurnOffRangeIndicator();

    public void checkForRangeIndicator(TowerV2 tower)
    {
        // If one of these fails, the ring stays as it was. A fallen tower's ring therefore goes
        // out through TurnOffRangeIndicator and not here.
        if (!NetworkUtils.IsServer && !GameVars.spectateMode && rangeIndicators.Count > 0 && !tower.dead && tower.gameTeam != GameVars.gameTeam)
            Show(Judge(tower));
    }

    public void TurnOffRangeIndicator() => Show(RangeIndicatorState.none);
    public void SetSize(float size) => Transform.LocalScale = new(size);

    RangeIndicatorState Judge(TowerV2 tower)
    {
        static bool IsMe(ObjectActor? hero) => hero != null && hero.playerID == GameVars.playerID;
        static bool IsSpared(ObjectActor hero) => hero is HeroInfo { IsHeroProtectedOfTowersAttackByBomb: true };

        if (tower.heroTargets.Exists(hero => IsMe(hero) && IsSpared(hero)))
            return RangeIndicatorState.green; // red would keep him from bringing the bomb
        var isNear = tower.IsMyHeroInTowerHeroTargetList();
        var cover = tower.NumberOfMinionInAttackRange + tower.NumberOfPlantsInAttackRange;
        var inRange = tower.HeroesInAttackRangeAsActor().FindAll(hero => !IsSpared(hero));
        // Yellow is one step from red: no cover but the player not yet in range, a single unit of
        // cover with him first among the targets, or no cover with him second in range. With no
        // cover and another hero ahead of him it is yellow; when that one leaves, he is first and
        // it turns red.
        if (isNear && (cover == 0 && !tower.IsMyActorInAttackRange() || cover == 1 && IsMe(tower.heroTargets[0])
            || cover == 0 && inRange.Count >= 2 && IsMe(inRange[1])))
            return RangeIndicatorState.yellow;
        if (isNear)
            return cover == 0 && inRange.Count > 0 && IsMe(inRange[0]) ? RangeIndicatorState.red : RangeIndicatorState.green; // others take the shots
        return inRange.Count > 2 ? RangeIndicatorState.green : RangeIndicatorState.none; // also for who may still come
    }

    void Show(RangeIndicatorState state)
    {
        State = state;
        // The rings must stand in the order of the enum: green is 1 and lies at index 0. As none
        // is 0, it matches no ring and puts them all out.
        for (var index = 0; index < rangeIndicators.Count; index++)
            rangeIndicators[index].SetActive(index + 1 == (int)state);
    }
}
