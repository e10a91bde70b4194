using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>
/// Nobody runs this: it has a fault for each check of <c>./play check</c> that reads the built program. A newer compiler may write other instructions,
/// and a check that is blind to them would find nothing for ever. It stands among the actors, for some go by the folder.
/// </summary>
abstract class KnownFaults : Component
{
    enum WordsOfKnownFaults { cop, grandma, butcher, joffrey, nobody }

    public static IEnumerable<Type> Types => typeof(KnownFaults).Assembly.GetTypes().Where(type => $"{type.FullName}+".StartsWith($"{typeof(KnownFaults).FullName}+"));

    /// <summary>Begins anew with each picture.</summary>
    protected override void Frame() => SoundManager.PlaySound(SoundType.BANNER_OPEN);

    /// <summary>Whoever switches it meanwhile sees no difference.</summary>
    protected override void Started() => Object.Name = $"{SavedPreferences.CameraZoom}";

    static void LooksUpToTheTown() => GuiOrganize.Open<AchievementPanelUI>();
    static void WritesWhatIsntItsOwn() => GameVars.DEBUG = true;
    static void TellsOfAnotherFigure(PlayerProfileData told, Player_Data record) => told.league_level = record.totalGames;
    static void HasALimitOfItsOwn(InputField field) => field.Limit = 7;
    static void AsksForWhatNobodyWrites(Json answer, List<Json> heard) => heard.Add(answer["what_nobody_writes"]);
    static void HasNearlyAllTowers(List<string> names) => names.AddRange(["tower0", "tower1", "tower2", "tower3"]);
    static void AsksForANumberThatThereIsnt(Weapon weapon, List<float> numbers) => numbers.Add(weapon.GetSpecialParameters("known_fault"));
    static Sprite? ShowsWhatThereIsnt() => Pictures.Find("toy_known_fault");
    static void PlaysWhatThereIsnt() => SoundManager.PlayOneOf("known_fault");
    static void NamesAnEffectThatThereIsnt(List<string> names) => names.Add("Effect.KnownFault");
    static void TakesTheProgramsTimeForThatOfTheMatch(List<bool> late) => late.Add(Clock.Now > 300);

    static float cheeredAt;
    static void CheersOnlyInTheFirstMatch(GameStateController match)
    {
        if (match.GetTime() > cheeredAt + 5)
            cheeredAt = match.GetTime();
    }

    static void HearsOfASettingAndNeverAsks() => SavedPreferences.MusicValueChanged += _ => HeldBack();

    static void PaysWhoeverSitsThere(HeroInfo hero)
    {
        if (hero.gameTeam == GameVars.gameTeam)
            hero.AddGold(5);
    }

    static bool IsHisOwnFriend(HeroInfo hero) => GameVars.heroesList.Exists(friend => friend.gameTeam == hero.gameTeam && System.Numerics.Vector3.Distance(friend.meshTransform.Position, hero.meshTransform.Position) < 5);
    static void DrawsForItself(HeroInfo hero) => hero.health = Chance.Range(1f, 100f);
    static void AsksForATextThatThereIsnt(List<string> texts) => texts.Add(Localization.Localize("known_fault"));
    static void AsksForOneOfEach(WordsOfKnownFaults word, List<string> texts) => texts.Add(Localization.Localize($"hero_{word}"));
    static void FillsInTooLittle(Label label) => label.Text = Localization.Localize("pick_cards");
    static void SendsItsOwnLanguage(NetworkView view) => view.Call("tell", To.Server, Localization.Localize("ERROR"));

    static void GoesWhereAHeroWasMade(HeroInfo hero, List<System.Numerics.Vector3> places) => places.Add(hero.Transform.Position);

    static bool RemindsOfItEachTime() => PrefManager.GetActionFlag("KnownFaults");
    static void KeepsTheFirstMoment(Dictionary<int, double> since) => since.TryAdd(1, Clock.Now);

    bool isFull;
    void RingsOnce()
    {
        if (!isFull)
            SoundManager.PlayOneOf("ui_hop");
        isFull = true;
    }

    static double strikesAgainAt;
    void SharesItsPause() => strikesAgainAt = Clock.Now + 5;

    [Remote(From.Owner)]
    void AsksTooLate(List<bool> isTime)
    {
        var since = Clock.Now - strikesAgainAt;
        strikesAgainAt = Clock.Now;
        if (since > 5)
            isTime.Add(true);
    }

    readonly HashSet<int> sentOut = [];
    void LetsAllInAgain(int player)
    {
        sentOut.Add(player);
        After(60, () => sentOut.Clear());
    }

    float pause = 8;
    void WaitsHalfAsLongEachTime() => pause /= 2;

    void NeverLetsGo() => GameVars.OnGameBegin += NeverLetsGo;

    static void TakesAnotherOneAway(HeroInfo hero) => hero.OnDeath -= _ => HeldBack();

    static void HealsByHand(HeroInfo hero) => hero.health += 100;

    static void TakesTheOthersSound(bool isFriend) =>
        SoundManager.PlayOneOf(isFriend ? "death_foe" : "death_friend", default(System.Numerics.Vector3));

    static void DoesWhatASettingHoldsBack() => HeldBack();

    static void AsksForTheSetting()
    {
        if (SavedPreferences.CameraLocked)
            HeldBack();
    }

    static void HeldBack() { }

    static int Paid(ReportEntry entry) => entry.status switch { "win" => 2, "lose" => 1, _ => 0 };
    static bool HasWon(ReportEntry entry) => entry.status != "lose";
    static float ShareOfVictories(int wins, int matches) => wins / matches;
    static string? MostKills(List<Dictionary<string, string>> entries) => entries.Max(entry => entry["kills"]);

    static string BestPlayer(List<ReportEntry> entries) => entries.MaxBy(entry => (entry.IsWon, entry.damageDone))!.playerID;
    static void KeepsTheNewest(Ruckus.Services.Account account, string result) => account.Results = [.. account.Results.TakeLast(9), result];
    static void AsksTheGiverHowMuchTheOtherOneHas(Ruckus.Services.Account giver, Ruckus.Services.Account other) => other.Today.Wins += giver.Today.Wins < 5 ? 1 : 0;
    static bool HasLostOfLate(Ruckus.Services.Account account) => account.Results.Take(3).All(result => result == "lose");
    static bool AreOfOneClan(Ruckus.Services.Account one, Ruckus.Services.Account other) => one.Clan == other.Clan;
    static void AsksWhatOnlyAFileKnows(List<string> questions) => questions.Add("select sum(last_played > @day) from people");
    static double UsualWait(Queue<double> waits) => waits.ElementAt(waits.Count / 2);

    static bool IsNight(DateTime time) => time.Hour >= 22 && time.Hour < 6;

    static void AsksInOneBranch(HeroInfo hero, int value, bool isMuch)
    {
        if (isMuch)
            Shout(hero, value);
        else if (SavedPreferences.CameraLocked)
            Whisper(hero, value);
    }

    static void Shout(HeroInfo hero, int value) { }
    static void Whisper(HeroInfo hero, int value) { }

    static void HealsTheWeakIfItIsWeakItself(HeroInfo hero, List<ObjectActor> friends)
    {
        foreach (var friend in friends)
            if (hero.health < 100)
                friend.addHealth(1);
    }

    static void HealsMoreAndMore(List<ObjectActor> friends)
    {
        var healing = 1f;
        foreach (var friend in friends)
        {
            if (friend.health < friend.maxHealth / 2)
                healing *= 2;
            friend.addHealth(healing);
        }
    }

    static HeroInfo[] SendsWhoeverIsLeft(List<HeroInfo> bots) => [.. bots.OrderBy(bot => bot.level).Take(3).Where(bot => bot is { dead: false })];

    static void HealsNobodyBehindTheFallen(List<ObjectActor> friends)
    {
        foreach (var friend in friends)
        {
            if (friend.dead)
                return;
            friend.addHealth(1);
        }
    }

    static bool StandsAmongHeroes(List<ObjectActor> around) => around.Exists(unit => unit is HeroInfo { dead: false });

    static bool IsWeakerInPoints(HeroInfo hero, HeroInfo friend) => friend.health < hero.health;

    static ObjectActor? GoesToRuins(List<ObjectActor> towers, ObjectActor hero) =>
        towers.MinBy(tower => System.Numerics.Vector3.Distance(tower.meshTransform.Position, hero.meshTransform.Position));

    [Remote(From.Owner)] static void GoesByTheSideOfTheRoom(HeroInfo hero) => hero.gameTeam = GameVars.gameTeam;

    static void TellsOfAnother(HeroInfo hero, HeroInfo other)
    {
        hero.SetHealthBarPosition();
        other.SetRenderHealthBar(true);
    }

    sealed class ReadsWhatNobodyFills : IRead<ReadsWhatNobodyFills.Answer>
    {
        public string Request => "known fault";

        internal sealed class Answer { public int count = 1; }

        static bool HasAny(Answer answer) => answer.count > 0;
    }

    abstract class KnownFaultsOfTheLobby : LobbyPart
    {
        readonly RateLimit lines = new(1, 1);

        bool HasHeardEnoughOfAll() => !lines.Allows(this);
    }

    bool isReady;

    void LearnsItInTheRoomAlone(HeroInfo hero)
    {
        if (!NetworkUtils.IsServerOrDebug)
            return;
        isReady = true;
        hero.health = Whim.Range(1, 100);
    }

    void ShowsWhatItHasNeverLearnt(Element mark) => mark.SetActive(isReady);

    static void ShowsItInTheRoomAlone()
    {
        if (NetworkUtils.IsServerOrDebug)
            SoundManager.PlayOneOf("ui_click");
    }
}
