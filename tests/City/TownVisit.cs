using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;
using Ruckus.Services;
using Ruckus.Tests.Services;
using Player = Ruckus.Tests.Services.Player;

namespace Ruckus.Tests;

/// <summary>A player in the town, with real services behind its pages.</summary>
public abstract class TownVisit : InWorld
{
    protected const GameVars.TypeOfHero hero = GameVars.TypeOfHero.grandma;

    /// <summary>Plants that nobody begins with. He has the first one, and not the last one.</summary>
    internal static (int Id, string Name)[] LaterPlants { get; } = Plants(isFirst: false);
    internal static (int Id, string Name)[] FirstPlants { get; } = Plants(isFirst: true);

    static (int, string)[] Plants(bool isFirst) =>
        [.. Json.Parse(Documents.BuiltIn("plants.json"))["plants"].Where(plant => plant["unlock"].Bool == isFirst).Select(plant => (plant["plantID"].Int, plant["name"].Text))];

    protected readonly LocalServices services;
    protected Player player = null!;

    protected TownVisit(LocalServices services)
    {
        this.services = services;
        if (services.Backend.Now.Day < 19)
            services.Pass(TimeSpan.FromDays(14)); // into the tournament's week
        Begin();
    }

    /// <summary>He stands in the town.</summary>
    /// <param name="isRich">He has some of everything.</param>
    protected void Begin(bool isRich = true)
    {
        World.Reset();
        Settings.PutBack();
        Http.IsPrompt = true;
        TestMatch.Prepare();
        GameVars.autoBattlerConfiguration = Records.Read<AutoBattlerConfiguration>(Documents.Read("autobattler.json"));
        CardsParamsCalculator.itemsJson = Json.Parse(Documents.BuiltIn("items.json"));
        Clock.Utc = services.Backend.Now;
        player = services.NewPlayer().Result;
        if (isRich)
            Enrich(player);
        (GameVars.BASE_URL, GameVars.PHP_TOKEN, GameVars.playerID) = (services.Address, player.Token, player.Id);
        LogIn(isRich ? 100 : 0);
        new SceneObject("hub").Add(new GuiOrganize { Town = new Nowhere(), Play = _ => { } });
        World.Run(0.5);
    }

    void Enrich(Player player) =>
        services.Set(player, account =>
        {
            AtOnceTests.Enrich(account, services.Backend.Now);
            (account.Hero($"{hero}").BonusPoints, account.Deeds["wins"], account.Plants[LaterPlants[0].Id], account.Games) = (1, 10, new() { Level = 2 }, 9);
            account.HasFirstHero = true;
            account.City.Clear();
            account.Plants.Remove(LaterPlants[^1].Id);
            account.Bracket = null;
            var team = Json.Parse(account.Formation);
            team["units"] = Json.Array([.. team["units"].SkipLast(1)]); // a place is free
            account.Formation = $"{team}";
            account.Tournament.Heroes[$"{hero}"] = account.Tournament.Heroes["cop"];
        }).Wait();

    protected void LogIn(int keys = 100, params int[] gliders)
    {
        services.Set(player, account =>
        {
            account.Keys = keys;
            account.Gliders.AddRange(gliders);
        }).Wait();
        var login = new PlayerLoginData();
        Records.ReadOver(login.player_data, player.Record().Result);
        AccountUserLoginData.Instance.offlineMode = false;
        AccountUserLoginData.Instance.RefreshUserData(login, withEvent: false);
        AccountUserLoginData.Instance.SetHeroData($"{player.Ask($"GET {AllHeroes.Name}").Result}");
        CardsParamsCalculator.ParseOwnedItems($"{player.Ask($"GET {OwnedCards.Name}").Result}");
    }

    protected void Build()
    {
        new SceneObject("city").Add(new CityConstructor()).setConstructor(Records.Read<List<CityBuilding>>(player.LogIn().Result["city"]).Select(CityBuildingInfo.Read));
        GameVars.PHP_TOKEN = player.Token;
    }

    public override void Dispose()
    {
        (GameVars.BASE_URL, GameVars.PHP_TOKEN) = ("", "");
        World.Reset();
        base.Dispose();
    }

    protected static IEnumerable<Element> Seen => World.Roots.OfType<Canvas>().SelectMany(Shown).Where(one => one.IsSeen);

    static IEnumerable<Element> Shown(Element one) => one.IsActive ? one.Children.SelectMany(Shown).Prepend(one) : [];
}
