/*
 * Keeps a store of energy that heroes in the water drink from, and a list of those heroes on each
 * peer. The deciding peer alone answers touches and deaths: it changes its own list through
 * addOrRemoveHeroInList and has the others make the same call, so Judge runs there too. Healing
 * spends and refills the store on the deciding peer, and the state packet takes the value to the
 * rest. Frame shows that value as animation, water, map icon and bar.
 */
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Heals the heroes in it from a store that refills, as long as they are of one team.</summary>
public sealed class HealthFountain : NetworkBehaviour
{
    const float interval = 0.2f, flowsAgainFrom = 0.1f, healthBarSizeFactor = 1.2f;

    readonly List<ObjectActor> heroesForHealing = [];

    // ---- set by the arena
    public GameVars.GameTeam gameTeam = GameVars.GameTeam.TeamNeutral;
    public float maxEnergyForHealing = 1000, healingFactorRegeneration = 10, healingFactorPerHero = 100;
    public Transform infoPos = null!;
    public Animator basin = null!;
    public Particles[] water = [];

    public float currentEnergy { get; set; }

    /// <summary>A living hero has stepped in.</summary>
    public event Action<ObjectActor>? OnHealingStart;

    bool isDry;
    HealOnMiniMap? icon;
    HealthBarController? bar;

    int teamACount => heroesForHealing.Count(hero => hero.gameTeam == GameVars.GameTeam.TeamA);
    /// <summary>
    /// Whoever is not of team A counts as B here, whatever the team.
    /// </summary>
    int teamBCount => heroesForHealing.Count - teamACount;

    /// <summary>As far as the others can see.</summary>
    public bool AreThereHeroesOfTeam(GameVars.GameTeam team) => heroesForHealing.Exists(hero => hero.gameTeam == team && !hero.invisible);
    public bool Holds(ObjectActor hero) => heroesForHealing.Contains(hero);
    public bool isHeroNeedHealing(ObjectActor actor) => actor.health < actor.maxHealth && actor.isHealingEnabledInFountain;
    public bool isFountainHaveEnergy() => currentEnergy > 0;
    public void healHero(ObjectActor actor) => actor.addHealth(healingFactorPerHero * interval);
    public override string ToString() => $"[HealthFountain: teamACount={teamACount}, teamBCount={teamBCount}]";

    protected override void Started()
    {
        base.Started();
        currentEnergy = maxEnergyForHealing;
        if (NetworkUtils.IsServerOrDebug)
            Run(Healing());
    }

    protected override void Frame()
    {
        // Two thresholds keep the water from flickering: it stops below 0.1 energy and flows again
        // from a tenth of the store, 100 of 1000. Passing the present isDry as the new flow turns
        // the state over. This is for the eye; healing goes by isFountainHaveEnergy.
        if (isDry != currentEnergy < (isDry ? flowsAgainFrom * maxEnergyForHealing : 0.1f))
            Flow(isDry);
        // Without a holder for the icon the frame ends here, and the bar is not brought up to date
        // either.
        if (InGameUtils.GetMapHealIconsHolder() is not { } holder)
            return;
        if (icon == null)
        {
            icon = holder.Put(new HealOnMiniMap());
            icon.Turn(InGameUtils.GetMapAngleForTeam(GameVars.gameTeam), 1);
            icon.Place(Minimap.ToMap(Transform.Position));
        }
        icon.SetFill(currentEnergy / maxEnergyForHealing);
        ShowEnergy();
    }

    void Flow(bool flows)
    {
        isDry = !flows;
        basin.Trigger(flows ? "flow" : "dry");
        foreach (var drops in water)
            drops.IsEmitting = flows;
    }

    void ShowEnergy()
    {
        if (bar == null)
        {
            if (InGameUtils.GetHPBarHolder(gameTeam, own: false) is not { } holder)
                return;
            bar = holder.Put(new HealthBarController { color = 0x00FF00, Scale = new(healthBarSizeFactor) });
        }
        bar.show(true);
        bar.setHealth(currentEnergy, maxEnergyForHealing);
        if (bar.visible)
            bar.PlaceAt(infoPos.Position);
    }

    protected override void WriteState(Packet state) => state.Write(currentEnergy);
    protected override void ReadState(Packet state, double sentAt) => currentEnergy = state.Read<float>();

    protected override void TouchEntered(Collider other)
    {
        if (!NetworkUtils.IsServerOrDebug || HeroOf(other) is not { dead: false } hero)
            return;
        OnHealingStart?.Invoke(hero);
        // Taking the handler off first leaves a single subscription when a hero enters twice
        // without leaving in between.
        hero.OnDeath -= Leave;
        hero.OnDeath += Leave;
        TellAndChange(hero, isAdding: true);
    }

    protected override void TouchLeft(Collider other)
    {
        if (NetworkUtils.IsServerOrDebug && HeroOf(other) is { } hero)
            Leave(hero);
    }

    [Remote(From.Server)]
    public void addOrRemoveHeroInList(int networkID, bool isAdding)
    {
        if (GameVars.heroesList.Find(hero => hero.networkID == networkID) is not { } hero)
            return;
        // Removing before adding keeps a hero in the list once, however often it is announced; a
        // second entry would heal it twice a tick. An unknown id changes nothing.
        heroesForHealing.Remove(hero);
        if (isAdding)
            heroesForHealing.Add(hero);
        Judge();
    }

    /// <summary>Those who only play a part leave the water to the player.</summary>
    static ObjectActor? HeroOf(Collider body) =>
        TriggerUtility.GetObjectActor(body) is { TutorialActor: false } actor && actor.IsHero() ? actor : null;

    void Leave(ObjectActor hero)
    {
        hero.OnDeath -= Leave;
        TellAndChange(hero, isAdding: false);
    }

    void TellAndChange(ObjectActor hero, bool isAdding)
    {
        // The caller's own list changes first and without the network, so this also works in a
        // debug match, where no call goes out.
        addOrRemoveHeroInList(hero.networkID, isAdding);
        if (NetworkUtils.IsServer)
            View.Call(nameof(addOrRemoveHeroInList), To.Others, hero.networkID, isAdding);
    }

    /// <summary>While both teams are inside, nobody drinks. A hero that leaves keeps its mark until the next fountain.</summary>
    void Judge()
    {
        // One side at zero is enough. With two of A and one of B all three are barred; when the
        // one of B leaves, the next call lets the two of A drink again.
        var isPeaceful = teamACount == 0 || teamBCount == 0;
        foreach (var hero in heroesForHealing)
            hero.isHealingEnabledInFountain = isPeaceful;
    }

    IEnumerator<Wait> Healing()
    {
        while (true)
        {
            // Heroes whose object is gone are swept out here. Judge has to follow, for the one
            // that vanished may have been the last of its team and kept the others from drinking.
            if (heroesForHealing.RemoveAll(hero => hero == null) > 0)
                Judge();
            // The store is asked once a tick, before the round, so all who need it drink in that
            // tick. With 5 left and two drinkers at 20 each it goes to -35, and nobody is healed
            // until the refill of 2 a tick has brought it above zero.
            if (isFountainHaveEnergy())
                foreach (var hero in heroesForHealing)
                    if (isHeroNeedHealing(hero))
                    {
                        healHero(hero);
                        currentEnergy -= healingFactorPerHero * interval;
                    }
            if (currentEnergy < maxEnergyForHealing)
                currentEnergy += healingFactorRegeneration * interval;
            yield return Wait.Seconds(interval);
        }
    }
}
