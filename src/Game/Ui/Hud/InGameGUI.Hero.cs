using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The hero whom the interface serves, or who is watched.</summary>
partial class InGameGUI
{
    HeroInfo? mainHeroInfo;
    Movement? greying;

    /// <summary>The hero hasn't landed yet.</summary>
    bool firstTime = true;

    public void setMyHero(HeroInfo hero)
    {
        unsetMyHero();
        mainHeroInfo = gameInfo.Watched = hero;
        hero.Health.ChangedAndMax += mainHealthUI.setHealth;
        hero.Health.ChangedAndMax += hitEdge.Feel;
        hero.DamageRecieved += hitEdge.Turn;
        hero.Experience.ChangedAndMax += setMyXPValues;
        hero.Level.Changed += setMyLevel;
        hero.OnSetRespawnCounterTime += SetRespawnCounterTime;
        hero.OnRespawnCountdownEnd += belowClock.Respawn.CountdownEnd;
        hero.OnDeath += TakeColours;
        hero.OnAlive += GiveColours;
        hero.OnActorAttacked += map.Attacked.OnAttack;
        hero.OnStatus += ShowStatus;
        mainHealthUI.SetHero(hero);
        if (GameVars.wReport)
            stateReport.PrintHeroReportClient();
        mainHealthUI.setHealth(hero.health, hero.maxHealth);
        setMyXPValues(hero.Experience.Value, hero.Experience.MaxValue);
        setMyLevel(hero.level);
        if (hero.dead)
            TakeColours(hero); // he fell while his player was away
        Minimap.setMinimapRotation(hero.gameTeam);
        Controls.Bind(hero);
        items.Initialise(hero);
        plants.setShopPlayer(hero);
        if (!GameVars.wGlider)
            RestoreUIAfterGlider(); // he begins on the ground
    }

    public void unsetMyHero()
    {
        if (mainHeroInfo is not { } hero)
            return;
        hero.Health.ChangedAndMax -= mainHealthUI.setHealth;
        hero.Health.ChangedAndMax -= hitEdge.Feel;
        hero.DamageRecieved -= hitEdge.Turn;
        hero.Experience.ChangedAndMax -= setMyXPValues;
        hero.Level.Changed -= setMyLevel;
        hero.OnSetRespawnCounterTime -= SetRespawnCounterTime;
        hero.OnRespawnCountdownEnd -= belowClock.Respawn.CountdownEnd;
        hero.OnDeath -= TakeColours;
        hero.OnAlive -= GiveColours;
        hero.OnActorAttacked -= map.Attacked.OnAttack;
        hero.OnStatus -= ShowStatus;
        passives.removeAllWeaponsInEffectPanel();
        belowClock.Respawn.CountdownEnd();
        GiveColours(hero);
        mainHeroInfo = gameInfo.Watched = null;
        Controls.Unbind();
        items.Forget();
        plants.setShopPlayer(null);
        mainHealthUI.setNoHero();
    }

    public void ActivateGameQuestManagerUI(IGameQuestManager manager) => quests.Init(manager);

    /// <summary>The first time, he also sees what gold buys.</summary>
    public void RestoreUIAfterGlider()
    {
        Controls.RestoreUIAfterGlider();
        if (!firstTime || GameVars.TUTORIAL)
            return;
        firstTime = false;
        plants.ForceShowShop();
    }

    void setMyXPValues(float value, float maxValue) => mainHealthUI.setMyXPValues(ActorAttributeUtil.IsLevelMax(mainHeroInfo!.level) ? 1 : value / maxValue);
    void setMyLevel(float level) => mainHealthUI.setMyLevel((int)level);
    void SetRespawnCounterTime(float seconds) => belowClock.Respawn.SetTimeText((int)MathF.Round(seconds));

    void ShowStatus(string kind, float seconds, bool harms)
    {
        if (seconds > 0)
            passives.addWeaponInEffectPanel(kind, seconds, harms);
        else
            passives.removeWeaponInEffectPanel(kind);
    }

    void AddPlayer(HeroInfo hero)
    {
        hero.OnShowMessage -= showKillInfo;
        hero.OnShowMessage += showKillInfo;
        hero.respawnTimerControl = respawnTimers;
        gameInfo.AddPlayer(hero);
        statsInfoPanel.AddPlayer(hero);
    }

    /// <summary>To the dead, the world is grey, also if a bot minds the hero just now.</summary>
    void TakeColours(ObjectActor hero)
    {
        if (GameVars.spectateMode)
            return;
        ToGrey(0.75f, 0.8f);
        passives.removeAllWeaponsInEffectPanel();
    }

    void GiveColours(ObjectActor hero) => ToGrey(0, 0.4f);

    void ToGrey(float goal, float seconds)
    {
        if (Camera.Main is not { } camera)
            return;
        var from = camera.Greyness;
        greying?.Stop();
        greying = this.Animate(seconds, t => camera.Greyness = from + (goal - from) * t);
    }
}
