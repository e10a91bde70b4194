using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;
using Status = Ruckus.Game.BuildingUI.CurrentBuildingStatus;

namespace Ruckus.Tests;

/// <summary>The player's buildings, with a backend that answers as it is told.</summary>
public sealed class BuildingTests : InWorld
{
    const string town = "mainBuilding", forge = "armorBuilding", nothing = "no_requirements_needed";

    /// <summary>
    /// Requests in the order they were sent, each as its name and the building type, so that a
    /// missing, doubled or early one shows up in a comparison.
    /// </summary>
    readonly List<string> asked = [];
    readonly CityConstructor city;
    readonly Element button = new Canvas().Put(new Button());
    string answer = "";

    public BuildingTests()
    {
        // The lambda reads answer when it is called, not now, so a test can change the reply
        // between two requests. The building's type comes in either of two fields, depending on
        // the request.
        PHPCommunicator.StandIn = (name, fields) =>
        {
            asked.Add($"{name} {fields.GetValueOrDefault("building_type") ?? fields.GetValueOrDefault("type")}");
            return answer;
        };
        var account = AccountUserLoginData.Instance;
        (account.Soft, account.hard) = (100, 10);
        account.SetBuilding(Known(town, level: 1, price: 60, """[{"type":"no_requirements_needed"}]"""));
        // The forge needs a town hall of level 2, which is one more than the town hall has at
        // first.
        account.SetBuilding(Known(forge, level: 0, price: 20, """[{"type":"mainBuilding","level":2}]"""));
        city = new SceneObject("city").Add(new CityConstructor());
        World.Run(0.1);
    }

    public override void Dispose()
    {
        // StandIn is static and would go on answering for tests that come later.
        PHPCommunicator.StandIn = null;
        base.Dispose();
    }

    static AccountUserLoginData Account => AccountUserLoginData.Instance;
    BuildingUI Town => city.findBuilding(town)!;

    /// <summary>
    /// needs goes in without quotes, as it is a JSON list itself.
    /// </summary>
    static CityBuildingInfo Known(string type, int level, int price, string needs) => CityBuildingInfo.Read(Records.Read<CityBuilding>(
        $$"""{"type":"{{type}}","current_level":{{level}},"price":{{price}},"upgrade_time":30,"upgrade_time_left":0,"bonus":2,"upgrade_hard_pps":5,"status":"built","upgrade_requirements":{{needs}}}"""));

    /// <summary>
    /// Here the numbers are texts and the requirement is a bare word, while Known writes numbers
    /// and a list: both forms have to be readable.
    /// </summary>
    static string Raised(int level) =>
        $$"""[{"result":"success","type":"mainBuilding","current_level":"{{level}}","price":"90","upgrade_time":"40","bonus":"4","upgrade_hard_pps":"5","status":"built","upgrade_requirements":"{{nothing}}"}]""";

    void Raise()
    {
        answer = """[{"result":"success","building_type":"mainBuilding","upgrade_time":"30"}]""";
        Town.setupBuildUpgrade(button);
    }

    [Fact]
    public void The_mission_leads_to_its_building()
    {
        var page = new Canvas("hub").Put(new CityPanel());
        page.showHide(true);
        World.Run(1);
        new Script().Click("mission").Wait(0.5f).Finish();
        Assert.Equal("clanBuilding", Near(page));
    }

    /// <summary>The building whose sign alone is left.</summary>
    string Near(CityPanel page) => Assert.Single(page.Below<Button>(), sign => sign.IsActive && city.findBuilding(sign.Name) is not null).Name;

    /// <summary>The sign is small, and the house large.</summary>
    [Theory, InlineData(1024, 768), InlineData(1920, 1080)]
    public void A_press_on_a_house_leads_to_it(int width, int height)
    {
        Canvas.Window = new(width, height);
        var square = HubScene.Build(_ => { }).Town;
        World.Run(1);
        var page = GuiOrganize.Open<CityPanel>()!;
        foreach (var building in CityConstructor.instance!.buildings)
        {
            World.Run(2);
            var (from, to) = square.HouseOf(building.buildingType)!.Value;
            // Pressed and released at the same point, the middle of the house, so that it is a
            // click and no drag.
            Input.Press(0, (from + to) / 2);
            World.Run(0.1);
            Input.Release(0, (from + to) / 2);
            World.Run(1);
            Assert.Equal($"{building.buildingType}", Near(page));
            // Without this the next house would be pressed while the page is still at this one.
            page.Close();
        }
    }

    [Fact]
    public void An_upgrade_costs_once_takes_its_time_and_ends_by_itself()
    {
        Raise();
        Assert.Equal((Status.upgrading, 40, 30), (Town.status, Account.Soft, Town.SecondsLeft));
        city.findBuilding(forge)!.setupBuildUpgrade(button); // the worker is busy, and it needs a higher town hall
        // The forge would cost 20 and 40 are left, so it isn't money that stops it. No second
        // request means that it was refused before the backend was asked.
        Assert.Equal([$"upgradeBuildingRequest {town}"], asked);

        // Has to be there before the time is over, because the building then asks by itself.
        answer = Raised(2);
        World.Run(29);
        Assert.Equal(1, Town.currentLevel);
        // 29 and 2 seconds make 31, just past the 30 of the upgrade; a second before its end the
        // level was still 1.
        World.Run(2);
        Assert.Equal((Status.built, 2, 90), (Town.status, Town.currentLevel, Town.priceForNextLevel_soft));
        Assert.Equal([$"upgradeBuildingRequest {town}", $"finishBuildingUpgrade {town}"], asked);
        Assert.True(city.findBuilding(forge)!.minimumRequrementBuildings);
    }

    [Fact]
    public void The_rest_of_the_time_can_be_bought()
    {
        Raise();
        World.Run(11.5);
        answer = Raised(2);
        // 30 - 11.5 leaves 18.5 seconds, shown as 19. At five seconds for each coin that is 3.7,
        // of which 3 are paid, so 10 hard money becomes 7 below.
        Assert.Equal((19, 3), (Town.SecondsLeft, Town.PriceToFinishNow)); // five seconds for each, and one that has begun is free
        // The same call that began the upgrade buys the rest of it while it is running.
        Town.setupBuildUpgrade(button);
        Assert.EndsWith($" {town}", asked[^1]);
        Assert.Equal((Status.built, 2, 7), (Town.status, Town.currentLevel, Account.hard));
        answer = "{}";
        Account.UpdateTutorialProgress(2);
        Assert.Equal(2, Account.City.Find(building => building.type == town)?.currentLevel); // and isn't forgotten with the next lesson
    }

    /// <summary>
    /// A bare word, a result other than success, a plain sentence, and a success whose time is no
    /// number. After each the building is as before, the 60 aren't missing, and building is still
    /// enabled.
    /// </summary>
    [Theory]
    [InlineData("underdeveloped_buildings")]
    [InlineData("""[{"result":"busy"}]""")]
    [InlineData("There was an error: nobody is there")]
    [InlineData("""[{"result":"success","building_type":"mainBuilding","upgrade_time":"soon"}]""")]
    public void Whatever_else_the_backend_says_the_building_can_be_raised_later(string refusal)
    {
        answer = refusal;
        Town.setupBuildUpgrade(button);
        Assert.Equal((Status.built, 100, true), (Town.status, Account.Soft, city.isContractionEnabled));
    }

    [Fact]
    public void Flat_lists_are_cut_as_the_older_interface_writes_them()
    {
        var read = CityConstructor.parseJSON("""[{"a":"1","b":"x:y"},{"a":2}]""");
        // A number is read as text, and a value ends at a further colon, so "x:y" gives "x".
        Assert.Equal([("1", "x"), ("2", "")], read.Select(one => (one!["a"], one.GetValueOrDefault("b", ""))));
        Assert.Throws<FormatException>(() => CityConstructor.parseJSON("success"));
        Assert.Equal(["3"], CityConstructor.requireBuilding("!#%type%^%mainBuilding%&%level%^3$@").Select(need => need["level"]));
    }

    [Fact]
    public void A_hero_that_the_backend_refuses_to_sell_costs_nothing()
    {
        Account.SetHeroData("""{"heroes":[{"hero_ID":"ninja","owned":false,"soft_currency":80}]}""");
        // No answer at all counts as a refusal.
        answer = null!;
        HeroPurchase.BuyHero(GameVars.TypeOfHero.ninja, 0, 80, UICoinHandler.CurrencyType.soft, new Canvas().Put(new Button()), () => { });
        Assert.Equal((false, 100), (PlayerHeroList.IsHeroOwned(GameVars.TypeOfHero.ninja), Account.Soft));
        answer = "OK";
        HeroPurchase.BuyHero(GameVars.TypeOfHero.ninja, 0, 80, UICoinHandler.CurrencyType.soft, new Canvas().Put(new Button()), () => { });
        // 100 - 80 = 20: the price is taken once, for the purchase that was granted.
        Assert.Equal((true, 20), (PlayerHeroList.IsHeroOwned(GameVars.TypeOfHero.ninja), Account.Soft));
    }
}
