using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What is heard of a hero beside voice and weapons: the wind under its glider, the fall when it dies, and for its player blows and new levels.</summary>
public sealed class ActorSounds : Component
{
    const float betweenBlows = 0.15f;

    HeroInfo hero = null!;
    float level;
    double quietUntil;

    protected override void Started()
    {
        base.Started();
        if (NetworkUtils.IsServer)
            return;
        hero = Get<HeroInfo>()!;
        level = hero.level;
        hero.OnDeath += _ => SoundManager.PlayOneOf("death", hero.meshTransform.Position);
        hero.OnGliderStateChanged += Fly;
        hero.Level.Changed += _ => Rise();
        hero.DamageRecieved += (_, _) => Suffer();
    }

    void Fly(bool flies)
    {
        if (flies)
            SoundManager.PlayOneOf("glider", hero.meshTransform.Position);
    }

    void Rise()
    {
        if (hero.level > level && hero.isMyHero())
            SoundManager.PlayOneOf("level_up");
        level = hero.level;
    }

    void Suffer()
    {
        if (Clock.Now < quietUntil || !hero.isMyHero())
            return;
        quietUntil = Clock.Now + betweenBlows;
        SoundManager.PlayOneOf("hit", hero.meshTransform.Position);
    }
}
