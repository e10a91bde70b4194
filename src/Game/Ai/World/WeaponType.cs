namespace Ruckus.Game;

/// <summary>The weapon slots of a hero, by what they hold.</summary>
public enum WeaponType { DefaultWeapon, Superattack1, Superattack2, Lobbypower, Powerup, undefined }
