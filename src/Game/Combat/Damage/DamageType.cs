/*
 * Decides which resistance, if any, AttackDamageFactory lets reduce a hit.
 */
namespace Ruckus.Game;

public enum DamageType { Physical, Magic, Bomb, Pure, True }
