using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Which page shows a lesson's longer texts.</summary>
public enum TutorialUIType { ClassicFullScreen, ClassicFullScreenCity }

/// <summary>
/// One lesson: it shows what there is to do, waits until it has been done, and hands over to the next one.
/// Its object is off until its turn comes.
/// </summary>
public abstract class TutorialTask : Component
{
    /// <summary>With the lesson itself, or when the lesson says so.</summary>
    public enum ObstacleActivation { OnStart, OnEvent }

    bool isOver;

    // ---- set by the scene
    public List<string> languageKeys = [];
    [TextKey] public string missionLanguageKey = "";
    public TutorialUIType tutorialUIType;

    /// <summary>The picture of him who says the longer texts.</summary>
    public string speaker = "toy_mayor";
    public bool _ignoreTask;

    /// <summary>What stands in the way goes when the lesson begins, and what it needs comes.</summary>
    public List<SceneObject> _obstaclesDisable = [], _obstaclesEnable = [];
    public ObstacleActivation obstacleActivation;

    /// <summary>What the mayor says when it begins, and where he stands then.</summary>
    [TextKey] public string? mayorSays;
    public Vector3 mayorStands;

    // ---- set by those who run it
    public Action<TutorialTask>? ShowUI;
    public Action? NextMission;
    public HeroInfo myHeroInfo = null!;

    public bool IgnoreTask => _ignoreTask;
    public TutorialUIType TutorialUIType => tutorialUIType;
    public List<string> LanguageKeys => languageKeys;

    protected static UITutorialControl uiTutorialControl => UITutorialControl.instance!;
    protected static UITutorialFilmEffect uiTutorialFilmEffect => UITutorialFilmEffect.instance!;
    protected static UITutorialConversationBox _conversationBox => uiTutorialControl.Conversation;
    protected static LookAtArrow _groundArrow => LookAtArrow.Instance!;
    protected static GameManager gameManager => GameManager.Instance!;

    public abstract void ActivateTask();

    /// <summary>The player has read the lesson's last text.</summary>
    public virtual void ConstructElementOnUIClosed() { }

    /// <summary>Whatever has shown the way goes. Only the first time counts: what a lesson has waited for may happen again later.</summary>
    public virtual void MissionComplete()
    {
        if (isOver)
            return;
        isOver = true;
        Object.SetActive(false);
        LookAtArrow.Instance.OrNull()?.Hide();
        if (UITutorialControl.instance.OrNull() is { } control)
        {
            control.Click.Hide();
            control.Keys.Hide();
        }
        NextMission?.Invoke();
    }

    /// <summary>As long as the lesson is given; the next one isn't to be disturbed.</summary>
    protected new void After(float seconds, Action call) => base.After(seconds, () =>
    {
        if (!isOver)
            call();
    });

    /// <summary>After the lesson has begun, for it is switched on first.</summary>
    protected override void Started()
    {
        if (obstacleActivation == ObstacleActivation.OnStart)
            SwitchObstacles();
        if (_ignoreTask)
            MissionComplete();
    }

    /// <summary>What is in both lists ends up there.</summary>
    protected void SwitchObstacles()
    {
        _obstaclesDisable.ForEach(obstacle => obstacle.SetActive(false));
        _obstaclesEnable.ForEach(obstacle => obstacle.SetActive(true));
    }

    protected void ShowTip(UIMissionTip.Type type = UIMissionTip.Type.Info) =>
        uiTutorialControl.ShowMissionTip(missionLanguageKey, type);

    /// <summary>The golden arrow leads from the hero's feet to this place.</summary>
    protected void PointTo(Transform target) => _groundArrow.Show(myHeroInfo, target);

    /// <summary>The next coin that the player could pick up.</summary>
    protected GoldObject? NearestCoin() => GoldInstantiateManager.instance.OrNull()?.tempListOfGoldForTutorial
        .Where(coin => !coin.IsFree && coin.IsLying && coin.Team != myHeroInfo.gameTeam)
        .MinBy(coin => System.Numerics.Vector3.Distance(coin.Transform.Position, myHeroInfo.meshTransform.Position));

    // ---- the interface grows with what has been taught

    protected const float notTaught = 0.14f;

    protected static HeroControls? Controls => gameManager.GetInGameGUI.OrNull()?.Controls;

    /// <summary>Nothing can be used before its lesson.</summary>
    protected internal static void PrepareControls(HeroInfo hero, bool knowsAbilities)
    {
        hero.WaitsForOrders = true;
        AbilitiesRise = true; // an earlier lesson may have been left
        if (Controls is { } controls)
            for (var kind = 0; kind < 3; kind++)
                controls.AttackButton(kind).SetActive(knowsAbilities);
        for (var slot = 1; slot < hero.weapons.Length; slot++)
            Allow(hero, slot, knowsAbilities);
        hero.Level.Changed += _ => RaiseAbilities(hero);
    }

    /// <summary>Off while the player learns to do it himself.</summary>
    protected static bool AbilitiesRise { get; set; } = true;

    /// <summary>Nobody has to choose yet.</summary>
    static void RaiseAbilities(HeroInfo hero)
    {
        if (!AbilitiesRise)
            return;
        foreach (var weapon in hero.weapons[1..])
            if (weapon.OrNull() is { IsUpgradeAvailable: true })
                weapon!.TryToIncrementLevel();
    }

    /// <summary>Whom to strike next, and with which key.</summary>
    protected void ShowMinion(Transform minion)
    {
        PointTo(minion);
        ShowAttackButton(1);
    }

    protected void ShowAttackButton(int kind)
    {
        if (Controls?.AttackButton(kind) is not { } button)
            return;
        button.SetActive(true);
        uiTutorialControl.Keys.Show(button);
    }

    /// <summary>The key for buildings, as long as this one is in the picture. From elsewhere the arrow leads there.</summary>
    protected IEnumerator<Wait> ShowTowerKeyNear(ObjectActor building)
    {
        while (true)
        {
            uiTutorialControl.Keys.Hide();
            yield return Wait.Until(() => myHeroInfo.ActorsAround.Contains(building));
            ShowAttackButton(2);
            yield return Wait.Until(() => !myHeroInfo.ActorsAround.Contains(building));
        }
    }

    /// <summary>
    /// From now on the player has this ability. First he is shown the key, then whom to click; after a miss, or the same key once more, all anew.
    /// </summary>
    /// <param name="victim">Null when nobody is left.</param>
    /// <param name="words">For the click.</param>
    protected void Teach(int slot, Func<Transform?> victim, string words = "click_enemy")
    {
        const float looksEvery = 0.1f, takesEffect = 2;
        Allow(myHeroInfo, slot, isAllowed: true);
        Run(Guide());

        IEnumerator<Wait> Guide()
        {
            for (var seen = double.MinValue; ;)
            {
                if (myHeroInfo.weapons[slot].OrNull() is { CooldownWithoutEffect: > shortCooldown } slow)
                    slow.SetCooldown(shortCooldown, ignoreEffect: true); // with each level it has read its own again
                if (!myHeroInfo.CanWeaponActivate(slot))
                    seen = Clock.Now + takesEffect; // what he has thrown may still hit, and what he has found is being unpacked
                var (goal, isReady) = (victim(), Clock.Now > seen);
                var isInHand = myHeroInfo.currentWeapon?.GUIicon == slot;
                uiTutorialControl.Keys.Show(isReady && !isInHand && goal is not null ? Controls?.Ability(slot) : null);
                if (isReady && isInHand && goal is not null && myHeroInfo.AttackTarget2 == null)
                    uiTutorialControl.Click.Show(goal, words);
                else
                    uiTutorialControl.Click.Hide();
                yield return Wait.Seconds(looksEvery);
            }
        }
    }

    /// <summary>A miss costs two seconds, not ten.</summary>
    protected static void Allow(HeroInfo hero, int slot, bool isAllowed)
    {
        if (hero.weapons[slot].OrNull() is { } weapon)
        {
            weapon.PermanentDisable = !isAllowed;
            weapon.weaponLevel = Math.Max(1, weapon.weaponLevel);
            weapon.SetCooldown(shortCooldown, ignoreEffect: true);
        }
        if (Controls?.Ability(slot) is { } button)
            button.Alpha = isAllowed ? 1 : notTaught;
    }

    const float shortCooldown = 2;

    /// <summary>Nobody is asked to buy what he can't pay.</summary>
    protected static void FillPot(ShopPlayer shop, int price)
    {
        if (shop.goldInPot < price)
            shop.Server?.goldObtained(price - shop.goldInPot);
    }

    /// <summary>The hero stops where he is.</summary>
    protected void StopHero()
    {
        myHeroInfo.ResetAllTargetSetup();
        myHeroInfo.moveToPosition(myHeroInfo.meshTransform.Position);
    }
}
