using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// What a hero says in its own tongue. Players hear only their own hero, now and then, and never while the announcer speaks.
/// A death or a return that can't be told at once waits until he has finished; anything else is left unsaid.
/// </summary>
public sealed class HeroVoice : Component
{
    /// <summary>Seconds of rest after each sound.</summary>
    const float soundCoolDown = 2;

    const float greeting = 5;

    string? queuedSounds;
    bool playSound = true, narratorSpeaking;

    // ---- set on the template: what the names of its sounds begin with
    public string Voice = "";

    /// <summary>Heroes call when they are set up, which is before anything starts.</summary>
    HeroInfo hero => field ??= Get<HeroInfo>()!;

    /// <summary>In an automatic battle the player's first hero, though he fights by himself.</summary>
    bool IsOwn => hero.isMyHero() || GameManager4AutoBattler.Instance != null && hero.IsMe();

    protected override void Started()
    {
        base.Started();
        if (NetworkUtils.IsServer)
            return;
        if (!World.IsCatchingUp) // it has long begun
            After(greeting, playBattleBeginSound);
        hero.MoveToPositionClientCallback += playMovementSound;
        hero.Level.Changed += _ => playLevelUpSounds();
        hero.DamageRecieved += (_, _) => playTakingDamageSounds();
        hero.OnDeath += _ => playDeathSound();
        hero.OnAlive += _ => playRespawnSound();
        hero.OnWeaponActivated += Fired;
        hero.OnPowerUpUsed += _ => playAttackSound(ObjectActor.PowerUpSlot);
    }

    /// <summary>What needs no strike has its word when it is fired; all else had it when the strike began.</summary>
    void Fired(int weapon, bool isOnlyChosen)
    {
        if (!isOnlyChosen)
            playAttackSound(weapon);
    }

    /// <summary>Links this voice and the announcer.</summary>
    public void setNarrator() => Narrator.Instance.OrNull()?.setHeroVoice(this);

    /// <summary>What has waited is told when he has finished, or never.</summary>
    public void setNarratorSpeaking(bool speaking)
    {
        narratorSpeaking = speaking;
        if (speaking || queuedSounds is not { } waiting)
            return;
        queuedSounds = null;
        playSoundAndWait(waiting);
    }

    public void playBattleBeginSound() => playSoundAndWait("begin");
    public void playMovementSound() => playSoundAndWait("move");
    public void playLevelUpSounds() => playSoundAndWait("level");
    public void playTakingDamageSounds() => playSoundAndWait("hurt");
    public void playKillingSpreeSound() => playSoundAndWait("spree");
    public void playNoActivitySound() => playSoundAndWait("idle");
    public void playCooldownSounds() => playSoundAndWait("cooldown");
    public void playVictorySound() => playSoundAndWait("victory");
    public void playDeathSound() => SayNowOrLater("death");
    public void playRespawnSound() => SayNowOrLater("respawn");

    /// <param name="weapon">Its place on the player's screen.</param>
    public void playAttackSound(int weapon)
    {
        var what = weapon switch { 0 or 3 => "attack", 1 => "ability_1", 2 => "ability_2", 4 => "powerup", _ => null };
        if (what is not null)
            playSoundAndWait(what);
    }

    /// <summary>Whoever tells that he is back has nothing more to say of his fall. In an automatic battle all who fall are heard anyway.</summary>
    void SayNowOrLater(string what) => queuedSounds = !hero.isMyHero() || playSoundAndWait(what) ? null : what;

    /// <summary>False when it isn't the moment to speak.</summary>
    bool playSoundAndWait(string what)
    {
        if (!playSound || narratorSpeaking || GameVars.muteSound || NetworkUtils.IsServer || !IsOwn)
            return false;
        playSound = false;
        After(SoundManager.PlayOneOf($"voice_{Voice}_{what}") + soundCoolDown, () => playSound = true);
        return true;
    }
}
