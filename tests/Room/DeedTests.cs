using System.ComponentModel.DataAnnotations;
using System.Reflection;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

public sealed class DeedTests : TwoHeroes
{
    [Fact]
    public void An_enemy_counts_as_held_back_as_long_as_he_was_slowed_and_no_longer()
    {
        var (deeds, effect) = (attacker.rewardStats, new SceneObject().Add<WeaponEffect>());
        Change(-1.1f, -0.7f);
        World.Run(3);
        Change(1.1f, 0.7f);
        Change(-1);
        deeds.WeaponSlowReset(effect, victim.playerID); // he dies, and gets back what he is owed
        Change(1);
        World.Run(60);
        Change(-1);
        World.Run(2);
        Change(1);
        Assert.Equal(5, deeds.enemyHeroList.Single().disabledTime, 0.1f);

        void Change(params float[] speeds)
        {
            foreach (var speed in speeds)
                deeds.WeaponSlow(effect, victim.playerID, speed);
        }
    }

    /// <summary>Something that he wears makes him faster while he is slowed. The same effect comes out of its pool again later.</summary>
    [Fact]
    public void A_slow_ends_also_when_his_speed_was_set_anew()
    {
        var effect = new SceneObject().Add(new WeaponEffect { ownerNetworkID = attacker.networkID });
        for (var time = 0; time < 2; time++)
        {
            var slow = victim.Owed.ScaleSpeed(-0.5f, effect);
            World.Run(2);
            victim.Speed.setValues();
            slow.Return();
            World.Run(60);
        }
        Assert.Equal(4, attacker.rewardStats.enemyHeroList.Single().disabledTime, 0.1f);
    }

    /// <summary>Some figures of the report sound like deeds, and grow by what others do for him or against him: "healed" is who has stood in the fountain.</summary>
    [Fact]
    public void Nobody_is_the_best_or_praised_for_what_was_done_to_him()
    {
        GameVars.playersList = [new PlayerInfo { playerID = victim.playerID }];
        Statistics.Instance.Init();
        Statistics.Instance.playerStats.Add(new(GameVars.playersList[0]));
        victim.addHealth(500);
        victim.Owed.Stun(new SceneObject().Add(new WeaponEffect { ownerNetworkID = attacker.networkID }));
        var entry = Json.Parse(MatchReport.setBattleHistory())[0];
        Assert.Equal(500, entry["healed"].Int);
        Found.Nothing(from figure in entry.Keys
            where ReportEntry.Count(entry[figure].Text) > 0 && figure != "playerID"
            let other = Records.Read<ReportEntry>(new Json { ["playerID"] = "1", ["status"] = "win" })
            let suffering = Records.Read<ReportEntry>(new Json { ["playerID"] = "2", ["status"] = "win", [figure] = "1000000" })
            where MatchDeeds.FindBest([other, suffering]).Best == 2 || MatchDeeds.Of(suffering).Count > 0
            select $"\"{figure}\" of the report grows by what others do to a hero, and who has most of it is the best of the match, or praised: {nameof(MatchDeeds)} should go by what he has done himself");
    }

    /// <summary>Each figure has a number of its own, by which it is found in the report.</summary>
    [Fact]
    public void The_report_has_each_figure_in_its_place()
    {
        GameVars.playersList = [new PlayerInfo { playerID = attacker.playerID }];
        StatsData row = new(GameVars.playersList[0]);
        Statistics.Instance.Init();
        Statistics.Instance.playerStats.Add(row);
        for (var type = PowerupBox.PowerupType.healtRegeneration; type < PowerupBox.PowerupType.tomachawk; type++)
            attacker.rewardStats.PowerupUsed(type);
        Dictionary<string, string> figures = [];
        foreach (var from in (object[])[row, attacker.rewardStats])
            foreach (var figure in from.GetType().GetProperties().Where(one => one.CanWrite && (one.PropertyType == typeof(int) || one.PropertyType == typeof(float))))
            {
                figure.SetValue(from, Convert.ChangeType(1001 + figures.Count, figure.PropertyType));
                figures[$"{1001 + figures.Count}"] = figure.Name;
            }
        var entry = Json.Parse(MatchReport.setBattleHistory())[0];
        Assert.Equal(attacker.rewardStats.PowerupUsedList.Count, entry["PowerupUsedList"][0].Sum(used => used.Int));
        Ledger.Compare("Report", from name in entry.Keys
                                 where figures.ContainsKey(entry[name].Text)
                                 select ("A player", $"{name} is {figures[entry[name].Text]}"), "DeedTests");
    }

    [Fact]
    public void However_many_describe_their_machines_the_report_is_taken()
    {
        var told = new Peer("room").Ask(() =>
        {
            for (var player = 1; player <= 60; player++)
                BattleStatisticsEntry.addPlayerSystemInfo(player, $"\"{new string('x', 7900)}\"");
            return BattleStatisticsEntry.systemInfosToJSON();
        });
        Assert.InRange(told.Length, 100_000, typeof(Report).GetProperty(nameof(Report.systemInfos))!.GetCustomAttribute<MaxLengthAttribute>()!.Length);
    }
}
