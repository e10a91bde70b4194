using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>Whatever changes a figure of a unit for a while has to be felt, in a blow, a step or a pause.</summary>
sealed class Felt(ObjectActor unit)
{
    /// <summary>The smallest share of any that something brings at present.</summary>
    public const float Least = 0.03f;

    readonly (ActorAttributeBase Attribute, float Value, float Deed)[] before =
        [.. unit.ActorAttributes.Append(unit.weapons[0]!.Damage).Where(attribute => attribute is not Health).Select(attribute => (attribute, attribute.Value, Deed(attribute)))];
    readonly Dictionary<ActorAttributeBase, (float Value, float Share)> most = [];

    public void Look()
    {
        foreach (var (attribute, value, deed) in before)
            if (attribute.Value != value && MathF.Abs(Deed(attribute) / deed - 1) is var share && !(most.GetValueOrDefault(attribute).Share > share))
                most[attribute] = (attribute.Value, share);
    }

    public IEnumerable<string> TooLittle() => before.Where(one => most.TryGetValue(one.Attribute, out var now) && now.Share < Least - 0.0001f).Select(one =>
        FormattableString.Invariant($"{one.Attribute.GetType().Name} goes from {one.Value:0.##} to {most[one.Attribute].Value:0.##}, which changes a blow, a step or a pause by {100 * most[one.Attribute].Share:0.#} %")
            + $", and nobody feels less than {100 * Least:0} %. {one.Attribute.GetType().Name}.cs says what it counts in");

    /// <summary>What is left of a blow of 1, how far he comes, or how long he waits.</summary>
    static float Deed(ActorAttributeBase attribute) => attribute switch
    {
        Armor armour => armour.Blunt(1),
        ArmorPenetration penetration => Left(new PhisicalAttackDamage(1, new(new()) { Value = 300 }, penetration)),
        MagicResistance resistance => Left(new SpellAttackDamage(1, resistance, new(new()) { Value = 0 })),
        MagicPenetration penetration => Left(new SpellAttackDamage(1, new(new()) { Value = 3000 }, penetration)),
        CriticalStrike luck => 1 + luck.CriticalStrikeRealValue / 100,
        LifeStealAttribute steal => 1 + steal.Calculate(1, 1000, DamageType.Physical, 1),
        IEffectOnCooldown pause => pause.Calculate(1),
        SpellPower or PhysicalPower => 1, // weapons read it when they are made
        _ => attribute.Value,
    };

    static float Left(AttackDamage blow)
    {
        blow.RecalculateDamage();
        return blow.Value;
    }
}
