using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Heals the heroes in it from a store that refills, as long as they are of one team.</summary>
public sealed class HealthFountain : NetworkBehaviour
{
    const float interval = 0.2f, flowsAgainFrom = 0.1f, healthBarSizeFactor = 1.2f;

    /// <summary>Those who only play a part leave the water to the player.</summary>
    readonly Occupants inside = new(actor => !actor.TutorialActor && actor.IsHero());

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

    /// <summary>While both teams are inside, nobody drinks.</summary>
    bool IsPeaceful => !Has(GameVars.GameTeam.TeamA) || !Has(GameVars.GameTeam.TeamB);

    bool Has(GameVars.GameTeam team) => inside.Find(hero => hero.gameTeam == team) is not null;

    /// <summary>As far as the others can see.</summary>
    public bool AreThereHeroesOfTeam(GameVars.GameTeam team) => inside.Find(hero => hero.gameTeam == team && !hero.invisible) is not null;
    public bool Holds(ObjectActor hero) => inside.Find(one => one == hero) is not null;

    protected override void Started()
    {
        base.Started();
        currentEnergy = maxEnergyForHealing;
        if (NetworkUtils.IsServerOrDebug)
            Run(Healing());
    }

    protected override void Frame()
    {
        if (isDry != currentEnergy < (isDry ? flowsAgainFrom * maxEnergyForHealing : 0.1f))
            Flow(isDry);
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
        inside.Enter(other);
        if (TriggerUtility.GetObjectActor(other) is { } hero && Holds(hero))
            OnHealingStart?.Invoke(hero);
    }

    protected override void TouchLeft(Collider other) => inside.Leave(other);

    IEnumerator<Wait> Healing()
    {
        while (true)
        {
            if (currentEnergy > 0 && IsPeaceful)
                foreach (var hero in inside.Now)
                    if (hero != null && hero.health < hero.maxHealth)
                    {
                        hero.addHealth(healingFactorPerHero * interval);
                        currentEnergy -= healingFactorPerHero * interval;
                    }
            if (currentEnergy < maxEnergyForHealing)
                currentEnergy += healingFactorRegeneration * interval;
            yield return Wait.Seconds(interval);
        }
    }
}
