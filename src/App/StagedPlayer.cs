using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.App;

/// <summary>
/// Makes of the first player of team A somebody who plays well or not at all, and of the other side's bots those that he would meet after
/// his last matches: to see how much one player counts.
/// </summary>
/// <param name="wins">Of his last ten matches; five change nothing.</param>
sealed class StagedPlayer(bool isAble, bool isIdle, int wins)
{
    /// <summary>Stands for aiming and dodging: so much more health, armour and damage.</summary>
    const float skill = 0.35f;

    static readonly BotDifficultyLevelData atOnce = new() { Accuracy = 1, ReactionTime = 0.03f, SuperWeaponsUsageProbability = 1, UseFountain = true };

    readonly HashSet<HeroInfo> seen = [];

    /// <summary>The same skill for a player who is no bot.</summary>
    public static void MakeAble(PlayerInfo player) => player.masteryCurrentPower = 100 * skill;

    /// <summary>Changes heroes as they come; called once a step.</summary>
    public void Look()
    {
        foreach (var hero in GameVars.heroesList)
        {
            var bot = hero.Object.GetInChildren<BasicHeroBot>(alsoInactive: true);
            var isFirst = hero.playerID == GameVars.playersList[0].playerID;
            if (isFirst && isIdle && bot is not null)
                bot.IsPaused = true;
            if (bot?.DifficultyData is null || !seen.Add(hero))
                continue;
            if (isFirst && isAble)
            {
                bot.DifficultyData = atOnce;
                Change(hero, 1 + skill, 1 + skill);
            }
            else if (hero.gameTeam == GameVars.GameTeam.TeamB && wins != 5)
            {
                var points = (2 * wins - 10) / 10f;
                Change(hero, Factor(GameVars.BALANCEPOINTSCORRECTIONS[0]), Factor(GameVars.BALANCEPOINTSCORRECTIONS[3]));
                hero.XPCorrection = Factor(GameVars.BALANCEPOINTSXPCORRECTIONS);

                float Factor(float correction) => BalanceIndexCalculator.CorrectionMultiplier(points, correction);
            }
        }
    }

    static void Change(HeroInfo hero, float health, float damage)
    {
        hero.initBaseStats(GameVars.actorVars![hero.typeCategory.ToString()], health, health, 1, damage, damage, 0);
        hero.health = hero.maxHealth;
    }
}
