namespace Ruckus;

/// <summary>
/// A request as both sides know it: its members are the fields. Older programs go by the same names, so they never change; a new member has
/// a value that means nothing new. What is null isn't sent.
/// </summary>
public interface IRequest
{
    string Request { get; }
}

/// <summary>
/// Changes something. The members of <typeparamref name="TAnswer"/> stand in the answer, beside the purse.
/// By itself it is always paid, now in one currency and now in another.
/// </summary>
public interface IChange<TAnswer> : IRequest;

/// <summary>A change that costs nothing, or whatever is chosen.</summary>
public interface IAsk<TAnswer> : IChange<TAnswer>;

/// <summary>A change that is always paid in the same currency.</summary>
public interface IBuy<TAnswer> : IChange<TAnswer>, IPriced;

public interface IPriced
{
    Currency Currency { get; }
}

/// <summary>Asks how something is, and changes nothing.</summary>
public interface IRead<TAnswer> : IRequest;

/// <summary>The answer where there is nothing to tell.</summary>
public sealed class Nothing;

/// <summary>An answer that older programs cut apart by characters. Who names no deal gets nothing but its members.</summary>
public interface ICutApart;
