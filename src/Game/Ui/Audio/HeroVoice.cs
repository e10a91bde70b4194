using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// What a hero says in its own tongue. Players hear only their own hero, now and then, and never while the announcer speaks:
/// a death or a return waits for its turn, anything else is left unsaid.
/// </summary>
public sealed class HeroVoice : Component
{
    const float soundCoolDown = 2;
    const float greeting = 5;

    string? queuedSounds;
    bool narratorSpeaking;
    double quietUntil;

    // ---- set on the template: what the names of its sounds begin with, and seconds of rest after each
    public string Voice = "";

    /// <summary>Heroes call when they are set up, which is before anything starts.</summary>
    HeroInfo hero => field ??= Get<HeroInfo>()!;

    /// <summary>At first the announcer has the word.</summary>
    protected override void Created()
    {
        base.Created();
        quietUntil = Clock.Now + greeting;
    }

    protected override void Started()
    {
        base.Started();
        if (NetworkUtils.IsServer)
            return;
        After(greeting, playBattleBeginSound);
        hero.MoveToPositionClientCallback += playMovementSound;
        hero.Level.Changed += _ => playLevelUpSounds();
        hero.DamageRecieved += (_, _) => playTakingDamageSounds();
        hero.OnDeath += _ => playDeathSound();
        hero.OnWeaponActivated += Fired;
    }

    /// <summary>In a room strikes are begun elsewhere; here they are heard of when they land.</summary>
    void Fired(int weapon, bool isOnlyChosen)
    {
        if (!isOnlyChosen)
            playAttackSound(weapon);
    }

    /// <summary>Links this voice and the announcer.</summary>
    public void setNarrator() => Narrator.Instance.OrNull()?.setHeroVoice(this);

    public void setNarratorSpeaking(bool speaking)
    {
        narratorSpeaking = speaking;
        SayQueued();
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

    void SayNowOrLater(string what)
    {
        queuedSounds = NetworkUtils.IsNotServer && hero.isMyHero() ? what : null;
        SayQueued();
    }

    void SayQueued()
    {
        if (queuedSounds is null || narratorSpeaking)
            return;
        if (playSoundAndWait(queuedSounds))
            queuedSounds = null;
        else
            After((float)(quietUntil - Clock.Now), SayQueued);
    }

    /// <summary>False when it isn't the moment to speak.</summary>
    bool playSoundAndWait(string what)
    {
        if (narratorSpeaking || Clock.Now < quietUntil || NetworkUtils.IsServer || !hero.isMyHero())
            return false;
        quietUntil = Clock.Now + SoundManager.PlayOneOf($"voice_{Voice}_{what}") + soundCoolDown;
        return true;
    }
}
