namespace Ruckus.Engine;

public abstract class Collider : Component;
