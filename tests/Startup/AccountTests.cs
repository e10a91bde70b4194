using System.Globalization;
using Ruckus.Engine;
using Ruckus.Game;
using CardType = Ruckus.Game.CardsParamsCalculator.CardType;

namespace Ruckus.Tests;

/// <summary>What the account makes of small news, and small figures of the way in.</summary>
public sealed class AccountTests : InWorld
{
    static AccountUserLoginData Account => AccountUserLoginData.Instance;

    [Fact]
    public void News_between_two_log_ins_are_taken_over()
    {
        PrefManager.SetLastLeaguePoints(120);
        Account.ParseNotifsRefresh("""{"league_points":135,"league_level":1,"softCurrency":70,"hardCurrency":5}""");
        Assert.Equal((135, 0, 70, 5, false, true), (Account.leaguePoints, Account.leagueLevel, Account.Soft,
            Account.hard, Account.taskClaim, Account.refreshLastLeaguePoints));
        Account.ParseNotifs("""{"player_items":[{"notif_count":4},{"notif_count":7},{"notif_count":1},{"notif_count":0}]}""");
        Assert.Equal([4, 7, 1, 0, 0], new[] { CardType.plants, CardType.items, CardType.heropowers, CardType.lobbypowers, CardType.hero }
            .Select(Account.GeCardNotifCount));
    }

    [Theory]
    [InlineData("", "DE")]
    [InlineData("fr", "FR")]
    public void Who_has_chosen_no_country_flies_the_flag_of_his_machine(string chosen, string flown)
    {
        TestMatch.Prepare();
        (Pictures.Find, Culture.Device) = (_ => Icons.Star, CultureInfo.GetCultureInfo("de"));
        Account.Record.country = chosen;
        Account.RefreshUserData(Account.PlayerLoginData, withEvent: false);
        Assert.Equal(flown, Account.country);
    }

    [Fact]
    public void The_hero_chosen_at_first_may_be_played_before_he_is_owned()
    {
        Account.SetHeroData("""{"rotation":["cop","grandma"]}""");
        Account.Record.fake_hero = "ninja";
        Assert.Equal([GameVars.TypeOfHero.cop, GameVars.TypeOfHero.grandma, GameVars.TypeOfHero.ninja], Account.GetoHeroesInRotation());
        Account.Record.fake_hero = "nobody";
        Assert.Equal(2, Account.GetoHeroesInRotation().Count);
        Account.Record.league_level = 4;
        Assert.Equal((true, false, 1), (Account.IsGlobalPowerLocked(PowerupBox.PowerupType.slowEnemy),
            Account.IsGlobalPowerLocked(PowerupBox.PowerupType.speedIncrease),
            Account.GlobalPowerUnlockingLevel(PowerupBox.PowerupType.speedIncrease)));
    }

    [Fact]
    public void A_machine_is_told_in_groups()
    {
        Assert.Equal(["0-5", "55-60", "60 plus"], new[] { -3, 59, 60 }.Select(StatsGatheringMechanism.FPSGroup));
        Assert.Equal(["80-100", "300 plus"], new[] { 99.9f, 300 }.Select(StatsGatheringMechanism.LatencyGroup));
        Resolution[] screens = [new(800, 600), new(1280, 720), new(1280, 1024), new(1600, 900), new(1920, 1080)];
        Assert.Equal([1920, 1600, 1280], DisplaySettingsHelper.OfferedResolutions(screens).Select(one => one.Width));
        Assert.Single(DisplaySettingsHelper.OfferedResolutions(screens[..1]));
    }

    /// <summary>Three tries, and three more for whoever asks for something after that.</summary>
    [Fact]
    public void While_nobody_lets_him_in_he_goes_on_trying()
    {
        TestMatch.Prepare();
        Scenes.Register(GameVars.SCENE_PREGAME, () => { });
        var (client, tries) = (ClientNetworkManagerNew.Make(), 0);
        GameVars.BASE_URL = "http://127.0.0.1:9/";
        PHPCommunicator.StandIn = (name, _) =>
        {
            tries += name == LogIn.Name ? 1 : 0;
            return null;
        };
        for (var asked = 0; asked < 8; asked++, World.Run(4))
            client.Unauthorized();
        PHPCommunicator.StandIn = null;
        Assert.Equal(6, tries);
    }

    [Fact]
    public void Who_finds_no_enemy_reads_so_once()
    {
        var (box, hasFailed) = (new Canvas().Put(new MessageBox()), false);
        GameVars.BASE_URL = "http://127.0.0.1:9/"; // nobody answers there
        Account.LoadMatchingFormation(null, () => hasFailed = true);
        for (var end = DateTime.UtcNow.AddMinutes(3); !hasFailed; World.Turn())
            Assert.True(DateTime.UtcNow < end);
        Assert.True(box.IsActive);
        box.AnswerYES();
        World.Run(1);
        Assert.False(box.IsActive);
    }

    [Fact]
    public void The_box_of_a_scene_that_has_gone_leaves_the_older_one_in_charge()
    {
        var (older, newer) = (new Canvas("older"), new Canvas("newer"));
        older.Put(new MessageBox());
        newer.Put(new MessageBox());
        newer.DestroyNow();
        MessageBox.Show(MessageBox.Type.Info, "title", "text");
        Assert.Equal("title", older.Below<MessageBox>().Single(box => box.IsActive).Below<Label>().First(label => label.Text == "title").Text);
    }
}
