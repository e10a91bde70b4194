using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;
using static Ruckus.Game.GameVars;

namespace Ruckus.Tests;

/// <summary>Both sides of a battle, before it begins.</summary>
public sealed class FormationTests : InWorld
{
    [Fact]
    public void Two_rows_face_each_other_each_centred_on_its_own_count()
    {
        ClearPlayersList();
        foreach (var team in (GameTeam[])[GameTeam.TeamB, GameTeam.TeamA, GameTeam.TeamB, GameTeam.TeamA, GameTeam.TeamB])
            playersList.Add(new() { gameTeam = team });
        AutoBattlerFormation.AllInCenterFormation();

        // Turned back, a row runs along x.
        Vector3[] Row(GameTeam team) => [.. playersList.Where(player => player.gameTeam == team).Select(player =>
        {
            Assert.Equal(new(0, team == GameTeam.TeamA ? 45 : -135, 0), player.spawnRotation);
            var place = Vector3.Transform(player.spawnPosition, Turn.Heading(-45));
            return new Vector3(MathF.Round(place.X, 3), 0, MathF.Round(place.Z, 3));
        })];
        Assert.Equal([new(-1.5f, 0, -4), new(1.5f, 0, -4)], Row(GameTeam.TeamA));
        Assert.Equal([new(-3, 0, 4), new(0, 0, 4), new(3, 0, 4)], Row(GameTeam.TeamB));
    }

    [Fact]
    public void The_first_kind_of_which_exactly_so_many_stand_can_rise()
    {
        var grid = new UnitGrid();
        TypeOfCategory[] heroes = [TypeOfCategory.cop, TypeOfCategory.cop, TypeOfCategory.ninja, TypeOfCategory.cop, TypeOfCategory.ninja];
        grid.Load(new() { units = [.. heroes.Select((hero, place) => new AutoBattlerUnit { typeOfCategory = hero, level = 1, position = [0, place] })] });
        Assert.Equal([2, 4], grid.GetLevelableSlots(2, 1, TypeOfActor.hero)!);
        Assert.Null(grid.GetLevelableSlots(2, 2, TypeOfActor.hero));
        Assert.InRange(grid.GetRandomFreeSlot()!.Value, UnitGrid.Heroes, UnitGrid.Places - 1);
    }

    [Fact]
    public void Without_files_an_opponent_comes_from_the_box_and_the_players_own_team_stays()
    {
        TestMatch.Prepare();
        var account = AccountUserLoginData.Instance;
        account.offlineMode = true;
        var own = account.AutoBattlerFormationA = new() { units = [new() { level = 3 }] };
        var isReady = false;
        new SceneObject("asking").Add<Asking>().Run(account.LoadFormation(() => isReady = true));
        World.Run(0.1);
        Assert.True(isReady);
        Assert.Same(own, account.AutoBattlerFormationA);
        Assert.Equal(7, account.AutoBattlerFormationB.units.Count);
    }

    sealed class Asking : Component;
}
