using Ruckus.Engine;
using Ruckus.Game;
using static Ruckus.Game.GameVars;

namespace Ruckus.Tests;

/// <summary>The team is put together on its page, and the services have the last word.</summary>
public sealed class UnitInventoryTests : InWorld
{
    readonly GuiOrganize hub;
    readonly List<string> sent = [];
    string? answer = "{}";

    public UnitInventoryTests()
    {
        TestMatch.Prepare();
        PHPCommunicator.StandIn = (name, _) =>
        {
            if (name != APIServices.formationSave)
                return "";
            sent.Add(name);
            return answer;
        };
        (GameVars.spectateMode, GameVars.wTutorial) = (false, false);
        var account = AccountUserLoginData.Instance;
        account.offlineMode = false;
        account.Record.formation = new()
        {
            units = [Unit(TypeOfCategory.butcher, 0), Unit(TypeOfCategory.butcher, 1), Unit(TypeOfCategory.grandma, 2)],
        };
        hub = new SceneObject("hub").Add(new GuiOrganize { Town = new Nowhere(), Play = _ => { } });
        World.Run(0.5);
    }

    public override void Dispose()
    {
        PHPCommunicator.StandIn = null;
        base.Dispose();
    }

    static AutoBattlerUnit Unit(TypeOfCategory category, int place) => new()
    {
        typeOfActor = TypeOfActor.hero, typeOfCategory = category, level = 1, quantity = 1, position = [0, place],
    };

    [Fact]
    public void Two_of_a_kind_become_one_of_a_higher_level_and_others_change_places()
    {
        var page = GuiOrganize.Open<UnitInventoryPanel>()!;
        World.Run(1);
        new Script().Drag("place 0", "place 1").Wait(1.5f).Click("claim unit").Wait(0.5f).Drag("place 1", "place 2").Wait(0.5f).Finish();
        Assert.Equal((null, 1, 2), (page.UnitGrid[0], page.UnitGrid[1]!.level, page.UnitGrid[2]!.level));
        Assert.Equal(2, sent.Count);
        Assert.Equal(2, AccountUserLoginData.Instance.Record.formation.units.Count);
    }

    [Fact]
    public void What_the_services_refuse_is_taken_back()
    {
        var page = GuiOrganize.Open<UnitInventoryPanel>()!;
        World.Run(1);
        answer = null;
        new Script().Drag("place 0", "shelf").Wait(0.5f).Finish();
        Assert.Single(sent);
        Assert.NotNull(page.UnitGrid[0]);
    }
}
