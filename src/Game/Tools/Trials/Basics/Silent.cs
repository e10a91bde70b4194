namespace Ruckus.Game;

// Places in a test scene that are still free: each can be triggered, and does nothing.

public sealed class testTimeScale : testKey2Action;
public sealed class testStartGlider : testKey2Action;
public sealed class testBasicAttack : testKey2Action;
public sealed class testElixirAmount : testKey2Action;
public sealed class testGameOver : testKey2Action;
public sealed class testHyperAttack : testKey2Action;
public sealed class testSpawnBOTPlayer : testKey2Action;
public sealed class testTwitchEvent : testKey2Action;
public sealed class testWeaponEffect : testKey2Action;
public sealed class testWeaponLevel : testKey2Action;
public sealed class testDisconnectFromServer : testKey2Action;
public sealed class LobbyDisconnect : testKey2Action;
