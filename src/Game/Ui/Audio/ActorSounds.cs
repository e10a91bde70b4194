using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// What is heard of a hero beside voice and weapons: the wind under its glider, the
/// fall when it dies, and for its player the blows it deals and takes, and new levels.
/// </summary>
public sealed class ActorSounds : Component
{
    const float betweenBlows = 0.3f, betweenHits = 0.09f;

    HeroInfo hero = null!;
    float level;
    double suffersAt, hitsAt;

    protected override void Started()
    {
        base.Started();
        if (NetworkUtils.IsServer)
            return;
        hero = Get<HeroInfo>()!;
        level = hero.level;
        hero.OnDeath += _ => SoundManager.PlayOneOf(SideColours.IsFriend(hero.gameTeam) ? "death_friend" : "death_foe",
            hero.meshTransform.Position, Mixers.Of(hero));
        hero.OnGliderStateChanged += Fly;
        hero.Level.Changed += _ => Rise();
        hero.DamageRecieved += (_, _) => Suffer();
        hero.OnActorAttacked += Hit;
    }

    void Fly(bool flies)
    {
        if (flies)
            SoundManager.PlayOneOf("glider", hero.meshTransform.Position, Mixers.Of(hero));
    }

    void Rise()
    {
        if (hero.level > level && hero.isMyHero())
            SoundManager.PlayOneOf("level_up", mixer: Mixers.Mine);
        else if (hero.level > level && !hero.invisible)
            SoundManager.PlayOneOf("level_up", hero.meshTransform.Position, Mixers.Of(hero));
        level = hero.level;
    }

    /// <summary>The player's own blow has landed: what it was dealt with, and what it met.</summary>
    void Hit(ObjectActor victim)
    {
        if (Clock.Now < hitsAt || victim.IsUnseen)
            return;
        hitsAt = Clock.Now + betweenHits;
        MatchMusic.Instance.OrNull()?.Stir();
        SoundManager.PlayOneOf($"land_{hero.heroType}", victim.meshTransform.Position, Mixers.Of(hero));
        SoundManager.PlayOneOf(victim.IsHero() ? "hit_cloth" : victim.IsMinionAny() ? "hit_metal" : "hit_wood", victim.meshTransform.Position, Mixers.Of(hero));
    }

    void Suffer()
    {
        if (Clock.Now < suffersAt || !hero.isMyHero())
            return;
        suffersAt = Clock.Now + betweenBlows;
        MatchMusic.Instance.OrNull()?.Stir();
        SoundManager.PlayOneOf("hit", hero.meshTransform.Position, Mixers.Mine);
    }
}
