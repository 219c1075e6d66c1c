using System.Runtime.InteropServices;
using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Cinderlot.Host.Records;

/// <summary>Tells whether the file that the host has open still lies where it was opened, and its journal beside it.</summary>
/// <remarks>Its connection does nothing else: one that is writing would have the question wait for the disk.</remarks>
internal sealed class OpenFile : IDisposable
{
    private const int HasMovedQuestion = 20;

    private readonly SqliteConnection connection;
    private readonly string journal;
    private readonly bool hasJournal;

    public OpenFile(string file, string connectionString)
    {
        connection = new SqliteConnection(connectionString);
        connection.Open();
        journal = file + "-wal";
        hasJournal = File.Exists(journal); // some network drives allow none
    }

    /// <summary>False once somebody has deleted either. What is in a deleted journal dies with the process.</summary>
    public bool IsInPlace => !HasMoved && (!hasJournal || File.Exists(journal));

    /// <summary>Whether somebody has deleted or moved the file, also if he has put another in its place.</summary>
    public bool HasMoved
    {
        get
        {
            int hasMoved = 0; // and so it stays on Windows, which lets nobody move an open file
            FileControl(connection.Handle!, null, HasMovedQuestion, ref hasMoved);
            return hasMoved != 0;
        }
    }

    public void Dispose() => connection.Dispose();

    [DllImport("e_sqlite3", EntryPoint = "sqlite3_file_control")]
    private static extern int FileControl(sqlite3 database, string? schema, int question, ref int answer);
}
