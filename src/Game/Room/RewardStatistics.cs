/*
 * Gathers one player's deeds in a match as running totals and as one record per enemy hero, which
 * ForEachHeroJson turns into the report. Calls that name an enemy go through _findInList, which
 * makes his record when first needed. Disables and slows wait in two lists while they last; when
 * one ends, End adds the time since its start to that enemy's disabledTime. The end must name the
 * same weapon object and victim as the start, or nothing is found and no time is added.
 */
using System.Globalization;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What a player did in a match beyond kills and deaths. Kept where the match is decided, read when it is reported.</summary>
public sealed class RewardStatistics(int playerID, GameVars.GameTeam myTeam)
{
    /// <summary>
    /// Kept apart so that one weapon can both disable and slow the same victim, each with its own
    /// start time.
    /// </summary>
    readonly List<RewardStatisticsHeroDisableElement> disableEffects = [], slowEffects = [];

    public int PlayerID => playerID;
    public GameVars.GameTeam myTeam { get; } = myTeam;
    public int plantsPlanted { get; private set; }
    public int killedTowers { get; private set; }
    public int touchDownsTowers { get; private set; }
    public int npcKills { get; private set; }
    public int flagsWon { get; private set; }

    /// <summary>Enemies felled who were about to fell a friend.</summary>
    public int rescues { get; private set; }
    public int powerupReceived { get; private set; }
    public int powerupUsed { get; private set; }
    public int boughtElixirItem { get; private set; }
    public float totalHeroDamageDone { get; private set; }
    public float totalHeroDamageRecieved { get; private set; }
    public float healed { get; private set; }
    public float rooted { get; private set; }
    public float stunned { get; private set; }
    public float coinsCollected { get; private set; }
    public float spentElixir { get; private set; }
    public Dictionary<string, int> PlantsPlantedList { get; } = [];
    public Dictionary<string, int> NpcKillsList { get; } = [];
    public Dictionary<string, int> PowerupUsedList { get; } = [];
    public Dictionary<string, int> multiKillList { get; } = [];
    public Dictionary<string, int> boughtElixirItemList { get; } = [];
    public List<RewardStatisticsHeroElement> enemyHeroList { get; } = [];

    public void HasDealtDamageToHero(int victimID, float damage) => totalHeroDamageDone += damage;

    /// <summary>
    /// Damage counts only if the attacker is a hero of the other team. The lookup also makes his
    /// record, so an enemy who did nothing but deal damage is in the report with a killedCount of
    /// 0.
    /// </summary>
    public void DamageRecieved(int attackerID, float damage)
    {
        if (_findInList(attackerID) is not null)
            totalHeroDamageRecieved += damage;
    }

    public void HasKilled(int victimID) => _findInList(victimID)?.WasKilled();

    public void HasKilledNPC(ObjectActor killed)
    {
        npcKills++;
        CountIn(NpcKillsList, killed.typeCategory);
    }

    public void HasRescued() => rescues++;
    public void MultiKill(int size) => CountIn(multiKillList, size);
    public void Healed(float amount) => healed += amount;
    public void TouchDown() => touchDownsTowers++;
    public void TowerKilled() => killedTowers++;
    public void FlagCaptured() => flagsWon++;
    public void PowerupReceived(PowerupBox.PowerupType type) => powerupReceived++;

    public void PowerupUsed(PowerupBox.PowerupType type)
    {
        powerupUsed++;
        CountIn(PowerupUsedList, type);
    }

    public void UsedPlant(PlantFactory.PlantType type)
    {
        plantsPlanted++;
        CountIn(PlantsPlantedList, type);
    }

    public void Rooted() => rooted++;
    public void Stunned() => stunned++;
    public void CoinCollected() => coinsCollected++;

    public void BoughtElixirItem(string type, int elixir)
    {
        boughtElixirItem++;
        // Divided as a float to keep the fraction: 250 adds 2.5, where whole numbers would add 2.
        spentElixir += elixir / 100f;
        CountIn(boughtElixirItemList, type);
    }

    // ---- how long this player's effects held an enemy back

    public void WeaponDisable(WeaponEffect weapon, int victimID)
    {
        // A repeated disable by the same weapon keeps the first start time. A second entry would
        // outlast the end, because End removes one.
        if (Find(disableEffects, weapon, victimID) is null)
            disableEffects.Add(new(weapon, victimID));
    }

    /// <summary>
    /// Effects of different weapons are timed one by one, so two that hold the same victim for the
    /// same 2 seconds add 4 to his disabledTime.
    /// </summary>
    public void WeaponRenable(WeaponEffect weapon, int victimID) => End(disableEffects, Find(disableEffects, weapon, victimID));

    /// <summary>A slow is over when its changes add up to nothing.</summary>
    public void WeaponSlow(WeaponEffect weapon, int victimID, float speedChange)
    {
        // The first change that isn't positive opens the record, and later ones are added to it.
        // Changes of -2, +0.5 and +1.5 open it, leave -1.5, then reach 0 and end it.
        if (Find(slowEffects, weapon, victimID) is not { } slow)
        {
            if (speedChange > 0)
                return; // gives back what ended with his death
            // These are dropped without End, so their time never reaches disabledTime.
            slowEffects.RemoveAll(old => old.IsGone); // who dies slowed has records that nothing ends
            slowEffects.Add(slow = new(weapon, victimID));
        }
        if (slow.ChangeSpeed(speedChange))
            End(slowEffects, slow);
    }

    /// <summary>
    /// Ends the slow whatever its changes add up to; without an open record nothing happens.
    /// </summary>
    public void WeaponSlowReset(WeaponEffect weapon, int victimID) => End(slowEffects, Find(slowEffects, weapon, victimID));
    public void DisabledHero(int victimID, float seconds) => _findInList(victimID)?.DisableFor(seconds);

    /// <summary>
    /// A record also comes from damage or a disable, so one enemy who was hurt but not killed makes
    /// this false. For 5 enemies it takes at least five records, each with a kill.
    /// </summary>
    public bool HasKilledEach(int numberOfEnemies) => enemyHeroList.Count >= numberOfEnemies && enemyHeroList.TrueForAll(enemy => enemy.killedCount >= 1);

    /// <summary>For the report: what was done to each enemy hero.</summary>
    public Json ForEachHeroJson() => Json.Array([.. enemyHeroList.Select(enemy => enemy.ToJson())]);

    /// <summary>The record of an enemy hero, made when first needed.</summary>
    RewardStatisticsHeroElement? _findInList(int playerID)
    {
        if (enemyHeroList.Find(enemy => enemy.playerID == playerID) is { } known)
            return known;
        // Null for an unknown id and for a team mate, so callers must allow for it. The refusal
        // isn't remembered: a hero who enters heroesList later is found by the next call.
        if (GameVars.heroesList.Find(hero => hero.playerID == playerID) is not { } hero || hero.gameTeam == myTeam)
            return null;
        var made = new RewardStatisticsHeroElement(playerID);
        enemyHeroList.Add(made);
        return made;
    }

    /// <summary>
    /// Takes whatever Find gave, null included. The effect leaves the list as its time is added, so
    /// ending it twice counts it once.
    /// </summary>
    void End(List<RewardStatisticsHeroDisableElement> effects, RewardStatisticsHeroDisableElement? effect)
    {
        if (effect is null)
            return;
        effects.Remove(effect);
        DisabledHero(effect.playerID, effect.EndWeaponEffect());
    }

    static RewardStatisticsHeroDisableElement? Find(List<RewardStatisticsHeroDisableElement> effects, WeaponEffect weapon, int victimID) =>
        effects.Find(effect => effect.IsEqual(weapon, victimID));

    /// <summary>
    /// Keys are the text of what is counted, so a multi-kill of 3 is under "3". A missing key reads
    /// as 0, which makes the first count 1.
    /// </summary>
    static void CountIn(Dictionary<string, int> counts, object key) => counts[key.ToString()!] = counts.GetValueOrDefault(key.ToString()!) + 1;
}

/// <summary>What a match counts of one player for his rewards.</summary>
public sealed class RewardStatisticsHeroElement(int playerID)
{
    int currentKilledCountInaRow;

    public int playerID { get; } = playerID;
    public int killedCount { get; private set; }
    public int killedCountInaRow { get; private set; }
    public float disabledTime { get; private set; }

    public void WasKilled()
    {
        killedCount++;
        killedCountInaRow = Math.Max(killedCountInaRow, ++currentKilledCountInaRow);
    }

    public void DisableFor(float seconds) => disabledTime += seconds;

    /// <summary>
    /// Numbers go out as text in the invariant culture, so 1.5 is "1.5" even where the system
    /// writes a decimal comma.
    /// </summary>
    public Json ToJson() => new()
    {
        ["playerID"] = playerID.ToString(CultureInfo.InvariantCulture),
        ["killedCount"] = killedCount.ToString(CultureInfo.InvariantCulture),
        ["killedCountInaRow"] = killedCountInaRow.ToString(CultureInfo.InvariantCulture),
        ["disabledTime"] = disabledTime.ToString(CultureInfo.InvariantCulture),
    };
}

/// <summary>One effect that holds one enemy back right now.</summary>
public sealed class RewardStatisticsHeroDisableElement(WeaponEffect weapon, int playerID)
{
    /// <summary>
    /// Taken when the element is made, so it must be made at the moment the effect begins.
    /// </summary>
    readonly float startTime = Clock.Time;
    float slowAmmount;

    public int playerID { get; } = playerID;
    public bool IsGone => weapon == null;
    /// <summary>
    /// Compares the weapon by reference: two weapon effects with equal contents still count as two.
    /// </summary>
    public bool IsEqual(WeaponEffect other, int victimID) => ReferenceEquals(weapon, other) && playerID == victimID;
    /// <summary>
    /// Adds the change first and then tests the sum; true tells WeaponSlow to end the record.
    /// </summary>
    public bool ChangeSpeed(float speed) => MathF.Abs(slowAmmount += speed) < 1e-3f; // several changes don't add up exactly
    public float EndWeaponEffect() => Clock.Time - startTime;
}
