using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>
/// Nobody runs this: it has a fault for each check that reads the built program. A newer compiler may write other instructions,
/// and a check that is blind to them would find nothing for ever. It stands among the actors, for some go by the folder.
/// </summary>
abstract class KnownFaults : Component
{
    enum WordsOfKnownFaults { cop, grandma, butcher, joffrey, nobody }

    public static IEnumerable<Type> Types => typeof(KnownFaults).Assembly.GetTypes().Where(type => $"{type.FullName}+".StartsWith($"{typeof(KnownFaults).FullName}+"));

    /// <summary>Some checks look for two things, and could become blind to one of them. They tell of these by their names.</summary>
    public static readonly string[] Halves =
    [
        nameof(AsksForWhatNobodyWrites), nameof(RemindsOfItEachTime), nameof(GoesByTheSideOfTheRoom), nameof(PaysWhoeverSitsThere), nameof(GoesByTheOwnAccount), nameof(Started), nameof(HearsOfASettingAndNeverAsks),
        nameof(LearnsItInTheRoomAlone), nameof(DrawsForItself), nameof(ShowsItInTheRoomAlone), nameof(ShowsWhatItHasNeverLearnt),
    ];

    /// <summary>Whoever switches it meanwhile sees no difference.</summary>
    protected override void Started() => Object.Name = $"{SavedPreferences.CameraZoom}";

    static void LooksUpToTheTown() => GuiOrganize.Open<AchievementPanelUI>();
    static void WritesWhatIsntItsOwn() => GameVars.DEBUG = true;
    static void HasALimitOfItsOwn(InputField field) => field.Limit = 7;
    static void AsksForWhatNobodyWrites(Json answer, List<Json> heard) => heard.Add(answer["what_nobody_writes"]);
    static void AsksForANumberThatThereIsnt(Weapon weapon, List<float> numbers) => numbers.Add(weapon.GetSpecialParameters("known_fault"));
    static Sprite? ShowsWhatThereIsnt() => Pictures.Find("toy_known_fault");
    static void PlaysWhatThereIsnt() => SoundManager.PlayOneOf("known_fault");
    static void NamesAnEffectThatThereIsnt(List<string> names) => names.Add("Effect.KnownFault");

    static void HearsOfASettingAndNeverAsks() => SavedPreferences.MusicValueChanged += _ => HeldBack();

    static void PaysWhoeverSitsThere(HeroInfo hero)
    {
        if (hero.gameTeam == GameVars.gameTeam)
            hero.AddGold(5);
    }

    static void GoesByTheOwnAccount(HeroInfo hero) => hero.health += AccountUserLoginData.IfAny?.leagueLevel ?? 0;
    static void DrawsForItself(HeroInfo hero) => hero.health = Chance.Range(1f, 100f);
    static void AsksForATextThatThereIsnt(List<string> texts) => texts.Add(Localization.Localize("known_fault"));
    static void AsksForOneOfEach(WordsOfKnownFaults word, List<string> texts) => texts.Add(Localization.Localize($"hero_{word}"));
    static Label SpeaksEnglishToEverybody() => new("Good luck!");
    static void FillsInTooLittle(Label label) => label.Text = Localization.Localize("pick_cards");
    static void SendsItsOwnLanguage(NetworkView view) => view.Call("tell", To.Server, Localization.Localize("ERROR"));

    static void GoesWhereAHeroWasMade(HeroInfo hero, List<System.Numerics.Vector3> places) => places.Add(hero.Transform.Position);

    static bool RemindsOfItEachTime() => PrefManager.GetActionFlag("KnownFaults");

    void NeverLetsGo() => GameVars.OnGameBegin += NeverLetsGo;

    static void TakesAnotherOneAway(HeroInfo hero) => hero.OnDeath -= _ => HeldBack();

    static void CallsOutToOneSide(HeroInfo hero) =>
        SoundManager.PlayOneOf(hero.gameTeam == GameVars.gameTeam ? "death_friend" : "death_foe", default(System.Numerics.Vector3));

    static void HeldBack() { }

    [Remote(From.Owner)] static void GoesByTheSideOfTheRoom(HeroInfo hero) => hero.gameTeam = GameVars.gameTeam;

    sealed class ReadsWhatNobodyFills : IRead<ReadsWhatNobodyFills.Answer>
    {
        public string Request => "known fault";

        internal sealed class Answer { public int count = 1; }

        static bool HasAny(Answer answer) => answer.count > 0;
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
