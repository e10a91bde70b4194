namespace Ruckus.Game;

/// <summary>Only the player brings to an end what a lesson is about. Whoever else strikes leaves a dent, and no more.</summary>
static class HoldingOut
{
    /// <summary>The share of a blow of the player's.</summary>
    const float dent = 0.5f;

    /// <summary>The share of its health that a unit keeps which is needed.</summary>
    const float kept = 0.4f;

    extension(ObjectActor unit)
    {
        /// <summary>The unit falls after so many blows of the player's, sooner if he is strong, and never without him.</summary>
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

        /// <summary>The unit is needed until the end, and keeps some of its health.</summary>
        public void StandFast() => unit.Softens = (_, damage) => unit.DownTo(unit.maxHealth * kept, damage);

        float DownTo(float least, float damage) => Math.Clamp(damage, 0, Math.Max(0, unit.health - least));
    }
}
