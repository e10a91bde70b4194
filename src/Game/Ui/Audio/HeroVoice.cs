using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What a hero says in its own tongue. The player hears only the own hero.</summary>
public sealed class HeroVoice : Component
{
    // ---- set on the template: the name that its sounds begin with
    public string Voice = "";

    public void playRespawnSound() => Say("respawn");
    public void playDeathSound() => Say("death");
    public void playKillingSpreeSound() => Say("spree");
    public void playAttackSound(int slot) => Say(slot == 0 ? "attack" : "ability");

    void Say(string what) => SoundManager.PlayOneOf($"voice_{Voice}_{what}");
}
