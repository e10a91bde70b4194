using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What a lesson is about, only its player brings to an end. Whoever else strikes leaves a dent, and no more.</summary>
static class HoldingOut
{
    /// <summary>Of a blow of the player's.</summary>
    const float dent = 0.5f;

    /// <summary>Of their health, they keep so much whatever happens.</summary>
    const float kept = 0.4f;

    extension(ObjectActor unit)
    {
        /// <summary>It falls after so many blows of the player's, sooner if he is strong, and never without him.</summary>
        /// <param name="struck">After the first one.</param>
        public void WaitFor(HeroInfo player, int blows, Action? struck = null)
        {
            var left = blows;
            unit.Softens = (attacker, damage) =>
            {
                if (attacker != player || damage <= 0)
                    return unit.DownTo(unit.maxHealth * (left - dent) / blows, damage);
                left--;
                unit.health = left > 0 ? Math.Min(unit.health, unit.maxHealth * left / blows + damage) : Math.Min(unit.health, 1);
                struck?.Invoke();
                struck = null;
                return damage;
            };
        }

        /// <summary>Somebody who is needed until the end.</summary>
        public void StandFast() => unit.Softens = (_, damage) => unit.DownTo(unit.maxHealth * kept, damage);

        float DownTo(float least, float damage) => Math.Clamp(damage, 0, Math.Max(0, unit.health - least));
    }
}
