namespace Ruckus.Services;

/// <summary>The tables of the store.</summary>
static class Tables
{
    /// <summary>"numbered" stands for the engine's own way to number rows. Times are seconds since 1970.</summary>
    public const string Statements = """
        create table if not exists accounts (id numbered, device text unique, version integer not null, league_points integer not null default 0, record text not null);
        create index if not exists accounts_by_points on accounts (league_points);
        create table if not exists names (name text primary key, account integer not null);
        create table if not exists tokens (hash text primary key, account integer not null, used bigint not null);
        create index if not exists tokens_of on tokens (account);
        create table if not exists matches (id numbered, instance text not null unique, token text not null unique, opened bigint not null, is_open integer not null, record text not null, answer text);
        create table if not exists letters (id numbered, account integer not null, kind text not null, written bigint not null, content text not null);
        create index if not exists open_matches on matches (is_open);
        """;
}
